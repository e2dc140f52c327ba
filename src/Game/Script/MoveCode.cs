/*
 * Parses a move out of the message text and keeps it in a slot, from which it can be carried out
 * later. RunMoveCode reads the mover's number, lets MoveReader gather the points in the wk_move_
 * columns, and on a run pass has StoreMove copy them to a free slot of the move_ columns. Those
 * are indexed by slot, then point; the wk_move_ ones by point alone. There is one set of work
 * columns and one reader, so a move has to be read and stored before the next begins.
 */
namespace Velmoria;

// Moves that a text describes point by point: sixteen run at once, each of up to twenty points. The field step walks them.
public sealed partial class GameLib
{
    /// <summary>
    /// Code of the mover in each slot, -1 for a free slot. A new array holds zeros, which don't
    /// count as free, so it must be filled with -1 before a slot can be taken.
    /// </summary>
    public int[] MoveChr = new int[16];
    /// <summary>
    /// Index of a point within the slot's move; a newly stored move begins at 0.
    /// </summary>
    public int[] move_pos_idx = new int[16];
    /// <summary>
    /// Number of points stored for the slot. Columns aren't cleared behind it, so entries from this
    /// index on may belong to an earlier move.
    /// </summary>
    public int[] move_pos_cnt = new int[16];
    public int[] move_lop_flg = new int[16];
    public int[] move_wait_time = new int[16];
    public int[] move_alpha_obj = new int[16];
    public int[] move_alpha_now = new int[16];
    public int[] move_alpha_spd = new int[16];
    public int[] move_blend_add_cnt_max = new int[16];
    public int[] move_blend_add_cnt_now = new int[16];
    public int[] move_blend_add_spd = new int[16];
    /// <summary>
    /// The field character's gchr_spd as it was when the move was stored.
    /// </summary>
    public short[] move_chr_spd_mem = new short[16];
    public sbyte[] move_blend_add_base = new sbyte[16];
    /// <summary>
    /// Five numbers as the text gives them, then two places that effect 17 alone fills.
    /// </summary>
    public sbyte[][][] move_efe_para = Rows.Of<sbyte>(16, 20, 7);
    public sbyte[][][] move_snd_para = Rows.Of<sbyte>(16, 20, 2);
    /// <summary>
    /// Number and value; a number of -1 means that the point has no entry. The same holds for
    /// move_hset_para.
    /// </summary>
    public short[][][][] move_fset_para = Rows.Of<short>(16, 20, 1, 2);
    public short[][][][] move_hset_para = Rows.Of<short>(16, 20, 1, 2);
    /// <summary>
    /// A first value of 0 means that the point has no command.
    /// </summary>
    public short[][][][] move_cmd_para = Rows.Of<short>(16, 20, 1, 2);
    public sbyte[][] wk_move_efe_para = Rows.Of<sbyte>(20, 7);
    public sbyte[][] wk_move_snd_para = Rows.Of<sbyte>(20, 2);
    public short[][][] wk_move_fset_para = Rows.Of<short>(20, 1, 2);
    public short[][][] wk_move_hset_para = Rows.Of<short>(20, 1, 2);
    public short[][][] wk_move_cmd_para = Rows.Of<short>(20, 1, 2);
    /// <summary>
    /// Outside battle a cell measures 60 units; in battle the text's numbers are taken as they are.
    /// </summary>
    public short[][] move_pos_x = Rows.Of<short>(16, 20);
    public short[][] move_pos_y = Rows.Of<short>(16, 20);
    public short[][] move_spd = Rows.Of<short>(16, 20);
    public short[][] move_wait = Rows.Of<short>(16, 20);
    public short[][] move_ptn_num = Rows.Of<short>(16, 20);
    public short[] wk_move_pos_x = new short[20];
    public short[] wk_move_pos_y = new short[20];
    public short[] wk_move_spd = new short[20];
    public short[] wk_move_wait = new short[20];
    public short[] wk_move_ptn_num = new short[20];
    public sbyte[][] move_muki = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_jmp = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pyon_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pyon_rot = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pru_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_ang = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_ang_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_alpha = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_alpha_time = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pyon_rot_frame = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_draw_ofx = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_draw_ofy = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_blend_add = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_blend_add_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_blend_add_time = Rows.Of<sbyte>(16, 20);
    public sbyte[] wk_move_muki = new sbyte[20];
    public sbyte[] wk_move_jmp = new sbyte[20];
    public sbyte[] wk_move_pyon_cnt = new sbyte[20];
    public sbyte[] wk_move_pyon_rot = new sbyte[20];
    public sbyte[] wk_move_pru_cnt = new sbyte[20];
    public sbyte[] wk_move_ang = new sbyte[20];
    public sbyte[] wk_move_ang_cnt = new sbyte[20];
    public sbyte[] wk_move_alpha = new sbyte[20];
    public sbyte[] wk_move_alpha_time = new sbyte[20];
    public sbyte[] wk_move_pyon_rot_frame = new sbyte[20];
    public sbyte[] wk_move_draw_ofx = new sbyte[20];
    public sbyte[] wk_move_draw_ofy = new sbyte[20];
    public sbyte[] wk_move_blend_add = new sbyte[20];
    /// <summary>
    /// This column and the next have 16 places where the others have 20. Points 16 to 19 have none
    /// here, so whoever writes or copies these two must go by their length.
    /// </summary>
    public sbyte[] wk_move_blend_add_cnt = new sbyte[16];
    public sbyte[] wk_move_blend_add_time = new sbyte[16];
    public int[][] move_flg_set = Rows.Of<int>(16, 20);
    public int[][] move_flg_clr = Rows.Of<int>(16, 20);
    /// <summary>
    /// Height in 4096ths, as is the speed in move_zspd.
    /// </summary>
    public int[][] move_pos_z = Rows.Of<int>(16, 20);
    public int[][] move_zspd = Rows.Of<int>(16, 20);
    public int[] wk_move_flg_set = new int[20];
    public int[] wk_move_flg_clr = new int[20];
    public int[] wk_move_pos_z = new int[20];
    public int[] wk_move_zspd = new int[20];
}

public sealed partial class gameSystem
{
    /// <summary>
    /// 127 marks a point that leaves the facing alone. Codes 200 and 201 move the view instead of a
    /// character. MovePoints must agree with the 20 in the sizes of the columns.
    /// </summary>
    const int FacingKept = 127, FirstView = 200, MovePoints = 20;

    /// <summary>Takes a free place for a character's move; -1 when it moves already, isn't there, or all are taken.</summary>
    public int move_chr_make_idx_get(GameLib app, int num)
    {
        // The && binds before the ||: a mover that already has a slot is refused, and so is a
        // field character whose bit 1 is clear. Views and battle figures skip that second test.
        if (move_chr_chk(app, num) >= 0 || IsFieldCharacter(num) && (app.gchr_flg[num] & 1) == 0) return -1;
        var slot = Array.IndexOf(app.MoveChr, -1);
        if (slot < 0) return -1;
        app.MoveChr[slot] = num;
        app.move_chr_cnt++;
        return slot;
    }

    /// <summary>Reads one move. Every pass reads it; only a run pass hands it to the field step.</summary>
    int RunMoveCode(GameLib app, TextPass t)
    {
        // str_num_get leaves the character that ended the number in str_end_cod and the place
        // behind it in str_num_idx; the whole reader relies on this pair.
        var mover = str_num_get(app, t.Text, t.At + 2, "(");
        // Without the bracket there is no move to read, and reading goes on a little further in
        // the text.
        if (app.str_end_cod != '(') return t.At + 3;
        var m = moveReader;
        m.Begin(this, app, t.Text, app.str_num_idx, mover);
        while (m.ReadPoint()) { }
        // A pass that doesn't run needs the reading all the same, for the returned position tells
        // where the text goes on behind the move.
        if (t.Runs) StoreMove(app, m);
        return m.At;
    }

    readonly MoveReader moveReader = new();

    /// <summary>Work while one move is read, point by point, into the wk_move_ columns.</summary>
    sealed class MoveReader
    {
        gameSystem game = null!;
        GameLib app = null!;
        string text = "";
        /// <summary>
        /// Set by whatever reads the end of a command: a comma keeps the point open, anything else
        /// closes it.
        /// </summary>
        bool pointEnded;
        /// <summary>
        /// Where the mover stood when reading began; FixSpeed measures against it.
        /// </summary>
        int startX, startY;

        /// <summary>
        /// While reading, Count is the index of the open point; once ReadPoint has returned false
        /// it is the number of points.
        /// </summary>
        public int At, Mover, Count;
        public bool Acts, EventAfter, Loops;

        /// <summary>
        /// From 210 on the codes belong to battle figures, whose places come from btl_chr_cen_x and
        /// btl_chr_cen_y.
        /// </summary>
        bool InBattle => Mover >= 210;

        /// <summary>
        /// Point 0 starts out at the mover's present place and usual speed, so the text names just
        /// what differs. A code that is neither field character, view nor battle figure starts at
        /// 0, 0 with speed 0.
        /// </summary>
        public void Begin(gameSystem game, GameLib app, string text, int at, int mover)
        {
            (this.game, this.app, this.text, At, Mover, Count) = (game, app, text, at, mover, 0);
            Acts = EventAfter = Loops = false;
            ClearPoint(0);
            int x = 0, y = 0, speed = 0;
            if (IsFieldCharacter(mover)) (x, y, speed) = (app.gchr_x[mover], app.gchr_y[mover], app.gchr_bas_spd[mover]);
            else if (mover is FirstView or FirstView + 1)
            {
                (x, y, speed) = (app.v2_scr_x[0], app.v2_scr_y[0], 60 / cel_move_cnt);
                app.view_x = app.view_object_x = (short)x;
                app.view_y = app.view_object_y = (short)y;
            }
            else if (InBattle) (x, y, speed) = (app.btl_chr_cen_x[Actor], app.btl_chr_cen_y[Actor], 8);
            (startX, startY) = (x, y);
            (app.wk_move_pos_x[0], app.wk_move_pos_y[0], app.wk_move_spd[0]) = ((short)x, (short)y, (short)speed);
        }

        /// <summary>
        /// Enemies are indexed straight from their code, while party members go through
        /// btl_narabi_idx_get. Valid for battle codes alone, so callers test InBattle first.
        /// </summary>
        int Actor => Mover >= FirstEnemyCode ? Mover - FirstEnemyCode : game.btl_narabi_idx_get(app, Mover - FirstPartyCode);

        /// <summary>
        /// Wipes what an earlier move left in the work columns. Place and speed aren't touched, as
        /// Begin and NextPoint set them.
        /// </summary>
        void ClearPoint(int k)
        {
            app.wk_move_muki[k] = FacingKept;
            app.wk_move_wait[k] = 0;
            app.wk_move_jmp[k] = app.wk_move_pyon_cnt[k] = app.wk_move_pyon_rot[k] = app.wk_move_pyon_rot_frame[k] = 0;
            app.wk_move_flg_set[k] = app.wk_move_flg_clr[k] = 0;
            app.wk_move_draw_ofx[k] = app.wk_move_draw_ofy[k] = app.wk_move_ang[k] = app.wk_move_ang_cnt[k] = app.wk_move_pru_cnt[k] = 0;
            app.wk_move_ptn_num[k] = -1;
            // Here -1 stands for "not given", because 0 is a value that the text may ask for.
            app.wk_move_alpha[k] = app.wk_move_blend_add[k] = -1;
            app.wk_move_alpha_time[k] = 0;
            if (k < app.wk_move_blend_add_cnt.Length) app.wk_move_blend_add_cnt[k] = app.wk_move_blend_add_time[k] = 0;
            app.wk_move_pos_z[k] = 0;
            app.wk_move_zspd[k] = 1;
            Array.Clear(app.wk_move_efe_para[k]);
            // 99 in both places is the mark for no sound, since 0 can come from a number in the
            // text.
            Array.Fill(app.wk_move_snd_para[k], (sbyte)99);
            app.wk_move_fset_para[k][0][0] = app.wk_move_hset_para[k][0][0] = -1;
            app.wk_move_cmd_para[k][0][0] = 0;
        }

        /// <summary>Opens the next point, from where the last one stands; false when there is no room for it.</summary>
        bool NextPoint()
        {
            // Indexes end at 19, so with Count at 19 the answer is false and nothing has changed.
            if (Count + 1 >= MovePoints) return false;
            Count++;
            ClearPoint(Count);
            // Place and speed carry over, so a point that names just X keeps the Y of the one
            // before; the other columns start from their defaults.
            app.wk_move_pos_x[Count] = app.wk_move_pos_x[Count - 1];
            app.wk_move_pos_y[Count] = app.wk_move_pos_y[Count - 1];
            app.wk_move_spd[Count] = app.wk_move_spd[Count - 1];
            return true;
        }

        /// <summary>Reads the commands of a point and what follows it; false after the last one, when Count is their number.</summary>
        public bool ReadPoint()
        {
            pointEnded = false;
            while (!pointEnded && At < text.Length) ReadCommand();
            // Must come before the suffixes, since "+(" moves Count on to the next point.
            FixSpeed();
            while (At < text.Length && text[At] == '+')
            {
                // "+(" opens another point. Other suffixes take four characters each and may
                // follow one another: A and E set Acts, E also EventAfter, L sets Loops.
                var suffix = At + 1 < text.Length ? text[At + 1] : '\0';
                if (suffix == '(')
                {
                    At += 2;
                    if (NextPoint()) return true;
                    // With no room for a 21st point the rest of the text is given up, and the 20
                    // points read so far stand.
                    At = text.Length;
                    break;
                }
                Acts |= suffix is 'A' or 'E';
                EventAfter |= suffix == 'E';
                Loops |= suffix == 'L';
                At = Math.Min(At + 4, text.Length);
            }
            // Turns the index of the last point into the number of points: a move of one point
            // ends with 1.
            Count++;
            return false;
        }

        /// <summary>
        /// A field character's point with speed 0 gets 12 if it lies away from the start of the
        /// move. The comparison is with the start, not with the point before.
        /// </summary>
        void FixSpeed()
        {
            if (IsFieldCharacter(Mover) && app.wk_move_spd[Count] == 0
                && (startX != app.wk_move_pos_x[Count] || startY != app.wk_move_pos_y[Count])) app.wk_move_spd[Count] = 12;
        }

        /// <summary>
        /// Behind the end of the text this gives '\0', which matches no command, so callers needn't
        /// check the length.
        /// </summary>
        char Char(int offset) => At + offset < text.Length ? text[At + offset] : '\0';
        bool Starts(string name) => string.CompareOrdinal(text, At, name, 0, name.Length) == 0;

        /// <summary>The number behind a name of some letters; reading goes on behind it.</summary>
        int Number(int letters)
        {
            // In "X5,Y3)" the X reads 5 and ends at the comma, so the point stays open; the Y
            // reads 3 and the bracket closes it.
            var n = game.str_num_get(app, text, At + letters, ",)");
            // '\0' means that the number ran to the end of the text without a comma or bracket;
            // reading stops there and the point is closed.
            At = app.str_end_cod == '\0' ? text.Length : app.str_num_idx;
            pointEnded = app.str_end_cod != ',';
            return n;
        }

        /// <summary>
        /// C# works from left to right, so Number has run before FractionOfCell looks at app. The
        /// order matters: the fraction belongs to the number just read. R2 gives 120 plus the
        /// fraction.
        /// </summary>
        int Cells(int letters) => Number(letters) * 60 + FractionOfCell(app);

        /// <summary>Steps past a command without a number, and past the character that ends it.</summary>
        void Skip(int letters)
        {
            // Must be looked at before At moves, since Char counts from At.
            pointEnded = Char(letters) != ',';
            At = Math.Min(At + letters + 1, text.Length);
        }

        void ReadCommand()
        {
            // The point is fixed here for the whole command; "PC" opens another one while it runs.
            var k = Count;
            switch (Char(0))
            {
                case 'X': app.wk_move_pos_x[k] = Coordinate(app.gchr_x[app.plyIdx], InBattle ? app.btl_chr_cen_x[Actor] : 0); break;
                case 'Y': app.wk_move_pos_y[k] = Coordinate(app.gchr_y[app.plyIdx], InBattle ? app.btl_chr_cen_y[Actor] : 0); break;
                case 'R' or 'L' or 'U' or 'D': ReadDirection(k); break;
                case 'V': ReadPlaceOutside(k); break;
                // Jumps to the place and facing held in the entry variables.
                case 'F':
                    app.wk_move_pos_x[k] = app.scr_hensu[SV_ENTRY_X];
                    app.wk_move_pos_y[k] = app.scr_hensu[SV_ENTRY_Y];
                    app.wk_move_muki[k] = (sbyte)app.scr_hensu[SV_ENTRY_DIR];
                    JumpThere(k);
                    break;
                case 'J': JumpThere(k); break;
                case 'P': ReadP(k); break;
                case 'S': app.wk_move_spd[k] = (short)Number(1); break;
                case 'W': app.wk_move_wait[k] = (short)Number(1); break;
                case 'O': app.wk_move_draw_ofx[k] = (sbyte)Number(1); break;
                case 'o': app.wk_move_draw_ofy[k] = (sbyte)Number(1); break;
                case 'K': app.wk_move_pyon_rot[k] = (sbyte)Number(1); break;
                case 'k': app.wk_move_pyon_rot_frame[k] = (sbyte)Number(1); break;
                case 'G': ReadTurn(k); break;
                case 'A': ReadFade(k); break;
                case 'Q': MarkCharacter(k, ChrFlag.Frozen); break;
                case 'C': MarkCharacter(k, ChrFlag.NotDrawn); break;
                case 'T': MarkCharacter(k, ChrFlag.Blinking); break;
                case 'H': MarkCharacter(k, ChrFlag.NoShadow); break;
                case 'z':
                    // The letter behind z has to be read before Number moves At. "za" sets the
                    // height, another letter the speed.
                    var height = Char(1) == 'a';
                    // Whole part and fraction both become 4096ths: 1 with str_num_dec 5 and
                    // str_num_car 10 gives 4096 + 2048 = 6144.
                    var n = Number(2) * 4096 + app.str_num_dec * 4096 / app.str_num_car;
                    if (height) app.wk_move_pos_z[k] = n;
                    else app.wk_move_zspd[k] = n;
                    break;
                case '*': ReadStarred(k); break;
                // Reached when the bracket doesn't directly end a command, as in "S4,)" or an
                // empty point.
                case ')':
                    At++;
                    pointEnded = true;
                    break;
                // An unknown character is stepped over, so the loop in ReadPoint moves on and
                // comes to an end.
                default: At++; break;
            }
        }

        short Coordinate(int players, int own)
        {
            var n = Number(1);
            // 255 isn't a place but stands for the player's coordinate, or in battle for the
            // figure's own centre. Otherwise X5 is 300 plus the fraction on the field and plain 5
            // in battle.
            if (n == 255) return (short)(InBattle ? own : players);
            return (short)(InBattle ? n : n * 60 + FractionOfCell(app));
        }

        void JumpThere(int k)
        {
            app.wk_move_jmp[k] = 1;
            app.quick_save_flg = 2;
            Skip(1);
        }

        void ReadDirection(int k)
        {
            var letter = Char(0);
            // A letter on its own turns the mover, one with a number shifts the point: "R," faces
            // right, "R2," goes two cells to the right.
            if (Char(1) is ',' or ')')
            {
                // The facing is the place in the string: R 0, U 1, L 2, D 3.
                app.wk_move_muki[k] = (sbyte)"RULD".IndexOf(letter);
                Skip(1);
                return;
            }
            var by = Cells(1);
            if (letter is 'R' or 'L') Shift(ref app.wk_move_pos_x[k], letter == 'R', by, app.scr_x, app.scr_put_dot_size_x);
            else Shift(ref app.wk_move_pos_y[k], letter == 'D', by, app.scr_y, app.scr_put_dot_size_y);
        }

        /// <summary>Moves a point along one axis. One far outside the view is first brought near, so that its way isn't long.</summary>
        static void Shift(ref short position, bool forward, int by, int view, int size)
        {
            // Applies when the point lies a cell or more outside and the shift leads towards the
            // view. With a size of 480 it first gains (480 - 240) / 2 = 120.
            if (forward && position <= view - 60) position += (short)((size - 240) / 2);
            else if (!forward && position >= view + size) position -= (short)((size - 240) / 2);
            position += (short)(forward ? by : -by);
        }

        void ReadPlaceOutside(int k)
        {
            // Has to be read before Cells moves At past the letter.
            var side = Char(1);
            var by = Cells(2);
            switch (side)
            {
                case 'R': app.wk_move_pos_x[k] = (short)(app.scr_x + app.scr_put_dot_size_x + by); break;
                case 'D': app.wk_move_pos_y[k] = (short)(app.scr_y + app.scr_put_dot_size_y + by); break;
                // Left and up take off one cell more than the text says, because a place counts
                // from its near edge. With scr_x at 600, VL1 gives 600 - 60 - 60 = 480, while VR
                // counts from the far edge of the view.
                case 'L': app.wk_move_pos_x[k] = (short)(app.scr_x - by - 60); break;
                case 'U': app.wk_move_pos_y[k] = (short)(app.scr_y - by - 60); break;
            }
        }

        void ReadP(int k)
        {
            // The two-letter names are tested first; whatever is left counts as a plain P with a
            // number.
            if (Starts("PO"))
            {
                ToPlayer(k);
                app.wk_move_jmp[k] = 1;
                Skip(2);
            }
            else if (Starts("PC"))
            {
                // "PC" makes two points: one that goes to the player, or stays put with "PCN", and
                // one that jumps to 0, 0. Later commands in the same bracket then belong to the
                // second.
                var stays = Starts("PCN");
                if (!stays) ToPlayer(k);
                Skip(stays ? 3 : 2);
                // When all points are used up the jump is dropped and the first half stays.
                if (!NextPoint()) return;
                app.wk_move_pos_x[Count] = app.wk_move_pos_y[Count] = 0;
                app.wk_move_jmp[Count] = 1;
            }
            else if (Starts("PR")) app.wk_move_pru_cnt[k] = (sbyte)Number(2);
            else if (Starts("PT")) app.wk_move_ptn_num[k] = (short)Number(2);
            else app.wk_move_pyon_cnt[k] = (sbyte)Number(1);
        }

        void ToPlayer(int k)
        {
            app.wk_move_pos_x[k] = app.gchr_x[app.plyIdx];
            app.wk_move_pos_y[k] = app.gchr_y[app.plyIdx];
        }

        void ReadTurn(int k)
        {
            var letters = Char(1) == 'M' ? 3 : 2;
            // U, R, D and L give 0 to 3, and an M before the letter adds 4, so "GMR" is 5.
            app.wk_move_ang[k] = (sbyte)("URDL".IndexOf(Char(letters - 1)) + (letters == 3 ? 4 : 0));
            // Without a number the count keeps the 0 from ClearPoint.
            if (Char(letters) is ',' or ')') Skip(letters);
            else app.wk_move_ang_cnt[k] = (sbyte)Number(letters);
        }

        void ReadFade(int k)
        {
            if (Starts("AL")) app.wk_move_alpha[k] = (sbyte)Math.Clamp(Number(2), 0, 100);
            else if (Starts("AS")) app.wk_move_alpha_time[k] = (sbyte)Math.Max(Number(2), 0);
            else if (Starts("AAN")) app.wk_move_blend_add[k] = (sbyte)Math.Clamp(Number(3), 0, 100);
            else
            {
                // Tested before Number moves At. Any name that isn't "AL", "AS", "AAN" or "AAC"
                // counts as the time.
                var counts = Starts("AAC");
                var n = (sbyte)Math.Max(Number(3), 0);
                // The number has been read by now, so a point without a place in these columns
                // drops it and reading still goes on behind it.
                if (k >= app.wk_move_blend_add_cnt.Length) return;
                if (counts) app.wk_move_blend_add_cnt[k] = n;
                else app.wk_move_blend_add_time[k] = n;
            }
        }

        void MarkCharacter(int k, int bit)
        {
            // 1 sets the bit, any other number clears it. Two columns are kept so that one point
            // can set some flags and clear others.
            if (Number(1) == 1) app.wk_move_flg_set[k] |= bit;
            else app.wk_move_flg_clr[k] |= bit;
        }

        void ReadStarred(int k)
        {
            var letter = Char(1);
            if (letter is 'M' or 'V')
            {
                var n = Number(2);
                // One number carries two: 1234 is stored as 12 and 34.
                if (letter == 'M') (app.wk_move_snd_para[k][0], app.wk_move_snd_para[k][1]) = ((sbyte)(n / 100), (sbyte)(n % 100));
                else if (app.wk_move_cmd_para[k][0][0] == 0) (app.wk_move_cmd_para[k][0][0], app.wk_move_cmd_para[k][0][1]) = (86, (short)n);
                return;
            }
            // Only the first flag and the first variable of a point have a place.
            var taken = letter == 'H' ? app.wk_move_hset_para[k][0][0] != -1 : letter != 'E' && app.wk_move_fset_para[k][0][0] != -1;
            // Points at the opening bracket, which scr_eve_move_para_set steps over itself.
            app.str_num_idx = At + 2;
            game.scr_eve_move_para_set(app, text, "", letter, k, taken ? 1 : 0, letter switch { 'E' => 5, 'F' or 'H' => 2, _ => 1 });
            At = app.str_num_idx;
            pointEnded = app.str_end_cod != ',';
        }
    }

    /// <summary>Reads the list of a starred command for a point; an entry that has no place is read and dropped.</summary>
    public void scr_eve_move_para_set(GameLib app, string menustr, string cp_str, char cod, int pcnt, int idxcnt, int pmax)
    {
        Span<int> n = stackalloc int[5];
        var count = 0;
        app.str_num_idx++;
        do
        {
            var number = str_num_get(app, menustr, app.str_num_idx, ",)");
            if (app.str_end_cod == '\0')
            {
                app.str_num_idx = menustr.Length; // the list never closes
                return;
            }
            // Numbers beyond pmax are still read, so that the closing bracket is found.
            if (count < pmax) n[count++] = number;
        } while (app.str_end_cod != ')');
        // The character behind the bracket becomes the end of the command: in "*F(3,1),S4)" it is
        // the comma, and the point stays open.
        app.str_end_cod = app.str_num_idx < menustr.Length ? menustr[app.str_num_idx] : '\0';
        app.str_num_idx = Math.Min(app.str_num_idx + 1, menustr.Length);
        // Comes after the reading on purpose: a dropped entry must still move str_num_idx past its
        // list.
        if (idxcnt > 0) return;
        switch (cod)
        {
            case 'D' or 'U' or 'F':
                app.wk_move_fset_para[pcnt][0][0] = (short)n[0];
                // F takes its value from the list, U stands for 1 and D for 0.
                app.wk_move_fset_para[pcnt][0][1] = (short)(cod == 'F' ? n[1] : cod == 'U' ? 1 : 0);
                break;
            case 'H':
                (app.wk_move_hset_para[pcnt][0][0], app.wk_move_hset_para[pcnt][0][1]) = ((short)n[0], (short)n[1]);
                break;
            case 'E':
                var effect = app.wk_move_efe_para[pcnt];
                for (var i = 0; i < 5; i++) effect[i] = (sbyte)n[i];
                // The fourth number doesn't fit an sbyte here, so it is split: 0x030201 leaves 1
                // in place 3, 2 in place 5 and 3 in place 6.
                if (n[0] == 17) (effect[5], effect[6]) = ((sbyte)(n[3] >> 8), (sbyte)(n[3] >> 16));
                break;
        }
    }

    void StoreMove(GameLib app, MoveReader m)
    {
        var slot = move_chr_make_idx_get(app, m.Mover);
        // Without a slot the whole move is dropped, and none of the flags below are touched.
        if (slot < 0) return;
        if (m.Acts) app.move_act_flg = 1;
        if (m.EventAfter) app.move_aft_eve = m.Mover;
        app.move_lop_flg[slot] = m.Loops ? 1 : 0;
        if (m.Loops) app.move_lop_chr = m.Mover;
        app.move_pos_cnt[slot] = m.Count;
        app.move_pos_idx[slot] = app.move_wait_time[slot] = 0;
        if (IsFieldCharacter(m.Mover))
        {
            app.move_chr_spd_mem[slot] = app.gchr_spd[m.Mover];
            // Noted as soon as one of the points names a facing.
            if (app.wk_move_muki.AsSpan(0, m.Count).ContainsAnyExcept((sbyte)FacingKept)) app.gchr_turned[m.Mover] = app.speeches + 1;
        }
        else if (m.Mover is FirstView or FirstView + 1) app.scr_flg[SF_VIEW_HOLD] = 1;
        // The shorter of count and column length is copied, because two work columns hold just 16
        // points. Both arrays must have the same element type.
        void Keep(Array[] columns, Array work) => Array.Copy(work, columns[slot], Math.Min(m.Count, work.Length));
        Keep(app.move_pos_x, app.wk_move_pos_x);
        Keep(app.move_pos_y, app.wk_move_pos_y);
        Keep(app.move_spd, app.wk_move_spd);
        Keep(app.move_wait, app.wk_move_wait);
        Keep(app.move_ptn_num, app.wk_move_ptn_num);
        Keep(app.move_muki, app.wk_move_muki);
        Keep(app.move_jmp, app.wk_move_jmp);
        Keep(app.move_pyon_cnt, app.wk_move_pyon_cnt);
        Keep(app.move_pyon_rot, app.wk_move_pyon_rot);
        Keep(app.move_pyon_rot_frame, app.wk_move_pyon_rot_frame);
        Keep(app.move_pru_cnt, app.wk_move_pru_cnt);
        Keep(app.move_ang, app.wk_move_ang);
        Keep(app.move_ang_cnt, app.wk_move_ang_cnt);
        Keep(app.move_alpha, app.wk_move_alpha);
        Keep(app.move_alpha_time, app.wk_move_alpha_time);
        Keep(app.move_draw_ofx, app.wk_move_draw_ofx);
        Keep(app.move_draw_ofy, app.wk_move_draw_ofy);
        Keep(app.move_blend_add, app.wk_move_blend_add);
        Keep(app.move_blend_add_cnt, app.wk_move_blend_add_cnt);
        Keep(app.move_blend_add_time, app.wk_move_blend_add_time);
        Keep(app.move_flg_set, app.wk_move_flg_set);
        Keep(app.move_flg_clr, app.wk_move_flg_clr);
        Keep(app.move_pos_z, app.wk_move_pos_z);
        Keep(app.move_zspd, app.wk_move_zspd);
        // These columns hold arrays within arrays, so the innermost values are copied one point at
        // a time. Copying the outer level would make the slot share its rows with the work
        // columns, and the next move read would overwrite them.
        for (var i = 0; i < m.Count; i++)
        {
            Array.Copy(app.wk_move_efe_para[i], app.move_efe_para[slot][i], 7);
            Array.Copy(app.wk_move_snd_para[i], app.move_snd_para[slot][i], 2);
            Array.Copy(app.wk_move_fset_para[i][0], app.move_fset_para[slot][i][0], 2);
            Array.Copy(app.wk_move_hset_para[i][0], app.move_hset_para[slot][i][0], 2);
            Array.Copy(app.wk_move_cmd_para[i][0], app.move_cmd_para[slot][i][0], 2);
        }
    }
}
