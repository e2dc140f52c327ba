using System.Runtime.InteropServices;
using Velmoria.Engine;

namespace Velmoria.Tests.Sounds;

/// <summary>The sound device of the machine, set to play into nothing.</summary>
public sealed class DeviceTests
{
    // The device library doesn't see what .NET sets.
    [DllImport("libc", EntryPoint = "setenv")]
    static extern int SetNative(byte[] name, byte[] value, int overwrite);

    sealed class Ramp : ISamples
    {
        public int Rate => 32000;
        public int Channels => 2;
        public int Frames => 48000;
        public int Again => 8000;
        public List<int> Asked { get; } = [];

        public int Read(int frame, Span<short> into)
        {
            Asked.Add(frame);
            var count = Math.Min(Math.Min(into.Length / 2, 5000), Frames - frame);
            into[..(2 * count)].Fill(1000);
            return count;
        }
    }

    [Fact]
    public void Music_streams_round_its_seam_and_knows_where_it_is()
    {
        // Elsewhere the device would be heard.
        if (!OperatingSystem.IsLinux()) return;
        SetNative("ALSOFT_DRIVERS\0"u8.ToArray(), "null\0"u8.ToArray(), 1);
        var output = DeviceOutput.Open(new Clock(), new Log("/dev/null"));
        Assert.IsType<DeviceOutput>(output);
        var ramp = new Ramp();
        output.Music.Play(new Clip("ramp", ramp), 1.25, 0.5);
        Assert.True(output.Music.Playing);
        Assert.Equal(1.25, output.Music.Position, 3);
        // Each part begins where the one before ended, and the end leads back behind what is heard once.
        Assert.Equal(40000, ramp.Asked[0]);
        Assert.Contains(8000, ramp.Asked);
        Assert.DoesNotContain(0, ramp.Asked);
        var ahead = ramp.Asked.Count;
        for (var wait = 0; wait < 1500 && ramp.Asked.Count == ahead; wait++)
        {
            Thread.Sleep(20);
            output.Advance();
        }
        Assert.True(ramp.Asked.Count > ahead, "nothing has been played");
        Assert.NotEqual(1.25, output.Music.Position, 3);
        output.Music.Stop();
        Assert.False(output.Music.Playing);
        // What was stopped still dies away while the same piece plays anew.
        output.Music.Play(new Clip("ramp", ramp), 0.5);
        for (var step = 0; step < 30; step++) output.Advance();
        Assert.True(output.Music.Playing);
        Assert.InRange(output.Music.Position, 0.5, 1.4);
        output.Music.Stop();
        // A sound that is stopped dies away, also when it is let go meanwhile.
        var sound = new Clip("ramp", new Ramp());
        output.Effects.PlayOnce(sound);
        Assert.True(output.Effects.Playing);
        output.Effects.Stop();
        Assert.False(output.Effects.Playing);
        output.Advance();
        output.Unload(sound);
        for (var step = 0; step < 8; step++) output.Advance();
    }
}
