namespace Velmoria;

// Framed boxes, labelled buttons and page tabs. Everything here only fills the draw list of the step.
public sealed partial class gameSystem
{
    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode, int col_num, int rgb_alpha)
    {
        // TODO(build): one window: interior and frame by the bits of mode, in colour scheme col_num.
    }

    public void window_draw3(GameLib app, int x, int y, int wh, int ht, int mode)
    {
        // TODO(build): a window in the second style, used for the rows of a yes/no question.
    }

    public void draw_win_cur_area(GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, long key_req)
    {
        // TODO(build): a window that is also virtual key key_req (0: none).
    }

    public void draw_ptn_key_sub(GameLib app, string str, int x, int y, int w, int h, int key, int idx, int csr, int sel)
    {
        // TODO(build): a labelled button and virtual key; highlighted when idx is csr, disabled when sel is not 0.
    }

    public void page_window_draw(GameLib app, int x, int y, int width, int ofx, int max, int sel, int add, int dist)
    {
        // TODO(build): a centred row of page tabs with the current page marked.
    }
}
