namespace Velmoria;

// Pictures that a map needs in the image slots, and their way out and back when the program is paused.
public sealed partial class gameSystem
{
    // TODO(build): pictures that a map needs in the image slots, and their way out and back when the program is paused.
    public void map_chr_img_set2(GameLib app, int map_num) { }

    // TODO(build): pictures that a map needs in the image slots, and their way out and back when the program is paused.
    public void map_chr_img_set(GameLib app, int map_num) { }

    // TODO(build): pictures that a map needs in the image slots, and their way out and back when the program is paused.
    public int get_mon_image_size(int idx, int size_flg) { return 0; }

    // TODO(build): pictures that a map needs in the image slots, and their way out and back when the program is paused.
    public void map_chr_img_free(GameLib app) { }

    // TODO(build): pictures that a map needs in the image slots, and their way out and back when the program is paused.
    public void map_img_free(GameLib app) { }

    // TODO(build): pictures that a map needs in the image slots, and their way out and back when the program is paused.
    public bool map_img_set(GameLib app) { return true; }
}
