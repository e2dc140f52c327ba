using Velmoria.Engine;

namespace Velmoria.Tests.Saving;

/// <summary>A game with its own private folder, ready to save and load. Several can share one folder, one after the other.</summary>
sealed class RecordDesk
{
    public gameSystem Game { get; }
    public GameLib App => Game.gameLibWork;
    public string Folder { get; }
    public List<string> Log => Wk.platform.Log.Lines;

    public RecordDesk(string folder)
    {
        Folder = folder;
        Wk.platform = new Platform { PrivateFolder = folder, ContentFolder = Velmoria.Tests.Game.Content };
        Wk.platform.Clock.Seconds = 100;
        SndDrv.snd_init();
        Wk.game_system = Game = new gameSystem();
        Game.game_sys_init();
        Game._initRecordStore(App);
        Game.getRecord(App, 0, App.sys_save, 256);
    }

    /// <summary>A game that has just begun, with some marks of its own.</summary>
    public void Begin(short mark)
    {
        Game.game_data_init(App);
        App.scr_hensu[3999] = mark;
        App.scr_flg[1999] = -2;
        App.scr_hensu[3998] = -2;
    }

    public string File(int record) => $"{Folder}savedata{record}";

    public byte[] Read(int record) => System.IO.File.ReadAllBytes(File(record));
}
