using System.Numerics;

namespace Velmoria;

// A number lives as long as its damage row, and that is short. Afterwards it goes on standing where it came to rest, so that it can
// be read while the battle already goes on.
public sealed partial class gameSystem
{
    struct StandingNumber
    {
        public int Target, Shelf, Kind, Amount, Left;

        /// <summary>Where it rests on the stage: its target may run off meanwhile, and the view may move.</summary>
        public Vector2 At;

        /// <summary>Its row still draws it.</summary>
        public bool Moves;
    }

    const int StandSteps = 16;

    readonly List<StandingNumber> standing_numbers = [];

    /// <summary>Remembers what a row shows in this step; an amount of 0 is a miss.</summary>
    void KeepNumber(GameLib app, short[] row, int amount, Vector2 away)
    {
        int target = row[HitTarget], shelf = row[HitShelf];
        var middle = new Vector2(480, 320);
        var seen = PlaceOfNumbers(app, target) + away - new Vector2(screen_ofx, screen_ofy) - middle;
        var number = new StandingNumber
        {
            Target = target, Shelf = shelf, Kind = row[HitKind], Amount = amount, Left = StandSteps, At = middle + view_shift + seen / view_zoom, Moves = true,
        };
        var known = standing_numbers.FindIndex(n => n.Target == target && n.Shelf == shelf);
        if (known < 0) standing_numbers.Add(number);
        else standing_numbers[known] = number;
    }

    /// <summary>A new number takes the place of those that only stand: members are so close that a pile would cover the next one's.</summary>
    void MakeRoom(int target) => standing_numbers.RemoveAll(number => number.Target == target && number.Left < StandSteps);

    void DrawStandingNumbers(GameLib app)
    {
        for (var i = standing_numbers.Count - 1; i >= 0; i--)
        {
            var number = standing_numbers[i];
            if (number.Moves) number.Moves = false;
            else if (number.Left-- == 0)
            {
                standing_numbers.RemoveAt(i);
                continue;
            }
            else
            {
                var at = InView(number.At.X, number.At.Y);
                DrawAmount(app, number.Kind, number.Amount, BesideOrders(app, number.Target, number.Kind, (int)at.X + shared_data.btl_scr_ofs_x), (int)at.Y);
            }
            standing_numbers[i] = number;
        }
    }

    /// <summary>The members stand close to the buttons of the orders, which would cover their numbers, or the "MP" behind them.</summary>
    int BesideOrders(GameLib app, int target, int kind, int x)
    {
        const int halfNumber = 56, name = 26;
        return IsParty(app, target) && ChoosesCommand(app) ? Math.Min(x, FirstOrderX + screen_ofx - halfNumber - (GaugeOf(kind) != null ? name : 0)) : x;
    }

    /// <summary>
    /// Draws a number around a point. A wound is a bare number, whose colour not everybody can tell from others: what comes back
    /// has a plus, and MP and BP say what they are.
    /// </summary>
    void DrawAmount(GameLib app, int kind, int amount, int x, int y)
    {
        const int miss = 209, halfMiss = 90, halfDigit = 16, gap = 2;
        if (amount == 0)
        {
            draw_ptn_sub(app, miss, x - halfMiss, y, 100, 100, 0);
            return;
        }
        draw_btl_kazu_img(app, amount, 1, x, y, ColourOf(kind, amount), 0, 0);
        var half = halfDigit * DigitsOf(amount);
        __setColor(app, White);
        if (amount > 0)
        {
            set_font_type2(52);
            drawString_sub(app, "+", x - half - str_getWidth("+") + 4, y - 5, Outline);
        }
        set_font_type2(24); // also for whatever is drawn next
        if (GaugeOf(kind) is { } name) drawString_sub(app, name, x + half + gap, y + 8, Outline);
    }

    static string? GaugeOf(int kind) => IsMp(kind) ? "MP" : kind == RowPower ? "BP" : null;

    static bool IsMp(int kind) => kind is RowMp or RowMpLoss or RowPowerOrMp;

    static int ColourOf(int kind, int amount) => kind switch
    {
        RowMp or RowMpLoss or RowPowerOrMp => ColourMp,
        RowCriticalStrike when amount < 0 => ColourCritical,
        _ when amount < 0 => ColourDamage,
        RowPower => ColourPower,
        _ => ColourHp,
    };
}
