/*
 * Checks that painted ground tiles are remembered from one build of a map to the next, by building
 * four times into one folder and listing which looks had to be painted.
 */
using SkiaSharp;
using Velmoria.Content.Maps;
using Velmoria.Content.Sheets;

namespace Velmoria.Tests.Field.Map;

public sealed class GroundMemoryTests
{
    /// <summary>The first build keeps nothing, the second does, and from the third on a tile is the same without being painted.</summary>
    [Fact]
    public void A_map_that_is_built_again_and_again_paints_only_what_is_new()
    {
        // The memory gets a subfolder that does not exist yet, so its parent is what has to be
        // deleted at the end.
        var folder = Path.Combine(Directory.CreateTempSubdirectory("memory").FullName, "map");
        try
        {
            var painted = new List<string>();
            SKColor Build(params string[] looks)
            {
                painted.Clear();
                // A new object on the same folder stands for a later run of the builder.
                var memory = new GroundMemory(folder);
                var colour = SKColors.Empty;
                foreach (var look in looks)
                {
                    using var tile = memory.Get(look, () =>
                    {
                        painted.Add(look);
                        var picture = Png.Blank(GroundNoise.Size, GroundNoise.Size);
                        picture.Erase(look == "sand" ? SKColors.Yellow : SKColors.Green);
                        return picture;
                    });
                    // Read before the red goes on; if the red got into the memory, the third build
                    // would return it instead of yellow.
                    colour = tile.GetPixel(7, 7);
                    // What stands on the ground is drawn over the tile.
                    tile.Erase(SKColors.Red);
                }
                memory.Save();
                return colour;
            }
            Build("grass", "sand");
            Build("grass", "sand");
            Assert.Equal(["grass", "sand"], painted);
            Assert.Equal(SKColors.Yellow, Build("grass", "sand"));
            Assert.Empty(painted);
            Build("grass", "snow", "sand");
            Assert.Equal(["snow"], painted);
        }
        finally
        {
            Directory.Delete(Path.GetDirectoryName(folder)!, true);
        }
    }
}
