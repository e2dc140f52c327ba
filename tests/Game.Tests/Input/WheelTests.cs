namespace Velmoria.Tests.Input;

public sealed class WheelTests
{
    /// <summary>The wheel is filled with the four entries twice: one back from the first is the eighth.</summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(1, 7)]
    public void The_wheel_turns_the_title_list_by_one_entry(int notches, int entry)
    {
        using var game = new Game(prepare: folder => File.WriteAllBytes(folder + "/savedata0", [1, .. new byte[255]]));
        game.Until(() => game.App.gamPha == gameSystem.GAMPHA_TITLE, 400);
        game.App.logo_cnt = -1;
        game.Step(20);
        game.Platform.Input.Pointers.Hover(568, 480);
        game.Platform.Input.TurnWheel(notches);
        game.Step(30);
        Assert.Equal(entry, game.App.itemIdx);
    }
}
