namespace Velmoria;

// Fetching packed files from a server. This game has no server: both tasks end at once and say that nothing came.
public sealed partial class gameSystem
{
    /// <summary>0 under way, 1 done, 2 no server or no answer, 3 could not be written.</summary>
    public short data_download_end_flg;

    /// <summary>Progress in percent.</summary>
    public short data_download_progress_add;

    const short NoServer = 2;

    public void data_download_task(GameLib app) => EndWithoutServer();

    public void data_chk_task(GameLib app) => EndWithoutServer();

    void EndWithoutServer()
    {
        data_download_progress_add = 0;
        data_download_end_flg = NoServer;
    }
}
