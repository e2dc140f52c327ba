namespace Velmoria.Tests.Script;

/// <summary>Who stands above a message: heroes and guests at their places, whole pictures in the middle.</summary>
public sealed class PortraitTests : IDisposable
{
    readonly Game game = new(960, 640);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Two_people_of_the_story_and_a_hero_keep_patterns_of_their_own()
    {
        var (system, app) = (game.System, game.App);
        system.bup_set(app, 9, 0);
        system.bup_set(app, 45, 1);
        system.bup_set(app, 46, 2);
        Assert.Equal(2, app.bup_active_pos);
        var first = app.bupNum.Select(n => (int)n).ToArray();
        foreach (var (a, b) in ((int, int)[])[(0, 1), (0, 2), (1, 2)]) Assert.True(Math.Abs(first[a] - first[b]) >= 43, string.Join(" ", first));
        // Backgrounds of battles use patterns up to 1216, and people talk there too.
        Assert.All(first[1..], n => Assert.InRange(n, 1217, app.all_idx.Length - 43));

        // Somebody else in the same place needs another sheet, though the patterns stay.
        system.bup_set(app, 50, 1);
        Assert.Equal((50, first[1]), (app.bupImg[1], app.bupNum[1]));
        system.bup_set(app, 12, 0);
        Assert.Equal((-1, 0), (app.bup_active_pos, app.bupPosY[0]));
    }

    [Fact]
    public void Who_talks_to_himself_keeps_his_face_when_somebody_takes_the_place_of_the_other()
    {
        var (system, app) = (game.System, game.App);
        system.bup_set(app, 1, 1);
        system.bup_set(app, 1, 2);
        system.bup_set(app, 2, 2);
        Assert.Equal((5, 6), (app.all_idx[app.bupNum[1]], app.all_idx[app.bupNum[2]]));

        // The same when the right side was empty for a while.
        system.bup_set(app, 1, 2);
        system.bup_set(app, 0, 2);
        system.bup_set(app, 41, 2);
        Assert.Equal((5, 6), (app.all_idx[app.bupNum[1]], app.all_idx[app.bupNum[2]]));
    }
}
