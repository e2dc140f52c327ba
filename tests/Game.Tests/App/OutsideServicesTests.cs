/*
 * Plays a device with news, support mail, an agreement and advertisements, and checks what the
 * game asks of it. The test class is itself the device: its constructor puts it into the static
 * Binding.services, its methods write each request into a list, and Dispose puts the former
 * services back. xUnit makes a new instance for every test, so the list starts empty. It is also
 * the house advertisement, which counts as open from Show until the test clears Shows.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.App;

/// <summary>A device that has what a desktop lacks. What it doesn't have is answered as everywhere.</summary>
public sealed class OutsideServicesTests : IOutsideServices, IAdvertisement, IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this still catches the former
    /// services.
    /// </summary>
    readonly IOutsideServices before = Binding.services;
    readonly List<string> asked = [];

    public OutsideServicesTests() => (Binding.services, Binding.IsAdOpen) = (this, false);

    public void Dispose() => Binding.services = before;

    void IOutsideServices.ShowNews(bool visible, int x, int y) => asked.Add(visible ? $"news {x},{y}" : "no news");
    void IOutsideServices.OpenSupport(string product) => asked.Add("mail " + product);
    void IOutsideServices.OpenAddress(string address) => asked.Add(address);
    void IOutsideServices.ShowAgreement() => asked.Add("agreement");
    /// <summary>
    /// For a map warp there is no interstitial, which leads the game to the house advertisement;
    /// for saving, the device fails with an exception.
    /// </summary>
    IAdvertisement? IOutsideServices.MakeInterstitial(GSYS.TypeAds moment) => moment == GSYS.TypeAds.Save ? throw new IOException("no network") : null;
    IAdvertisement? IOutsideServices.MakeHouseAdvertisement() => this;

    public bool Loaded => true;
    public bool Shows { get; private set; }

    void IAdvertisement.Show()
    {
        asked.Add("advertisement");
        Shows = true;
    }

    [Fact]
    public void The_title_asks_the_device_for_what_it_offers()
    {
        using var game = new Game();
        game.ToTitle();
        game.App.logo_cnt = -1;
        game.Step(10);
        game.Tap(-10, 20); // Agreement & Consent
        game.Press(Button.A);
        game.Tap(960, 20); // Help/Contact
        game.Press(Button.A);
        // The order matters: the news has to be gone before the mail opens. Later requests are not
        // compared.
        Assert.Equal(["news 4,466", "agreement", "no news", "mail velmoria"], asked[..4]);
    }

    [Fact]
    public void An_advertisement_holds_the_next_map_until_it_is_closed()
    {
        using var game = new Game();
        game.ToField(4);
        var app = game.App;
        // Brings the advertisement near without many warps before it: the first warp below still
        // passes without one, the second meets it.
        app.sys_save[SYS_AD_COUNTS + (int)GSYS.TypeAds.MapWarp] = 8;
        (app.scr_hensu[100], app.scr_hensu[101], app.scr_hensu[102]) = (7, 8, 9);
        Warp(4);
        game.Until(() => app.gamPha == GAMPHA_FIELD, 100);
        // A warp within the map keeps two of its own counters.
        Assert.Equal((7, 8, 0), (app.scr_hensu[100], app.scr_hensu[101], app.scr_hensu[102]));

        Warp(5);
        // Far more than the 100 steps in which a warp is otherwise over, so it is the open
        // advertisement that keeps the game loading.
        game.Step(300);
        Assert.Equal((GAMPHA_MAP_LOADING, "advertisement"), (app.gamPha, asked[^1]));
        game.Platform.Input.Press(Button.A);
        game.Step(5);
        // The button pressed while the advertisement is open must not reach the game.
        Assert.Equal(0, app.joy);
        Shows = false;
        game.Until(() => app.gamPha == GAMPHA_FIELD, 100);
        // Counter 100 survived the warp within map 4 and is cleared by this one, because the map
        // has changed.
        Assert.Equal((5, 0), (app.scr_hensu[SV_MAP_NO], app.scr_hensu[100]));

        void Warp(int map)
        {
            const int warp = 6;
            (app.worpMap, app.worpPosX, app.worpPosY, app.worpFlg) = (map * 4, app.gchr_x[0], app.gchr_y[0], 2);
            app.scr_hensu[SV_TRANSFER_REQ] = warp;
            // Waits until the field is left; otherwise a caller waiting for the field would be
            // content at once, before the warp had begun.
            game.Until(() => app.gamPha != GAMPHA_FIELD, 30);
        }
    }
}
