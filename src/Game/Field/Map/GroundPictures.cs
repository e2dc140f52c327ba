namespace Velmoria;

// Pictures on the ground, such as a sun in the paving or leaves below a tree: a layer of cells of its own between the base layer and the light.
public sealed partial class GameLib
{
    /// <summary>For each cell of the map the number of its cut on the sheet of ground pictures, -1 for none.</summary>
    public short[][] map_pictures = Rows.Of<short>(256, 256);
}

public sealed partial class gameSystem
{
    const int PictureSheet = 151, PicturesInRow = 34;

    void LoadGroundPictures(GameLib app, int row) => image_set_png(app, mapStems[row] + "_ground", PictureSheet);

    internal void ReadGroundPictures(GameLib app, int row)
    {
        var length = file_read(mapStems[row] + "_gr_mp", app.any_buff, 0, app.any_buff.Length);
        foreach (var column in app.map_pictures) Array.Fill(column, (short)-1);
        if (length != 4 + 2 * app.map_size_x * app.map_size_y) return;
        var at = 4;
        for (var y = 0; y < app.map_size_y; y++)
            for (var x = 0; x < app.map_size_x; x++, at += 2) app.map_pictures[x][y] = (short)((byte)app.any_buff[at] | app.any_buff[at + 1] << 8);
    }

    /// <summary>Draws a part of a cell's picture.</summary>
    void DrawGroundPicture(GameLib app, int column, int row, int x, int y, int cutX, int cutY, int width, int height)
    {
        if (column is < 0 or >= MapCells || row is < 0 or >= MapCells || app.map_pictures[column][row] is not (>= 0 and var number) || !TileIsVisible(app, number, x, y, width, height)) return;
        drawAtPointMapBuff_Write(shared_data.all_img[PictureSheet], x, y, number % PicturesInRow * 60 + cutX, number / PicturesInRow * 60 + cutY, width, height, 1);
    }
}
