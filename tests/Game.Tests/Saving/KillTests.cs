using System.Diagnostics;
using Velmoria.Engine;

namespace Velmoria.Tests.Saving;

/// <summary>A program that does nothing but write, as every record is written, is killed at random moments; its record must always be whole.</summary>
public sealed class KillTests
{
    const int Kills = 200, Size = 500_000, AtOnce = 8;

    /// <summary>The program: fills the record with one number after the other until it is killed.</summary>
    internal static void KeepWriting(string folder)
    {
        var content = new byte[Size];
        for (byte number = 1; ; number = (byte)(number % 100 + 1))
        {
            Array.Fill(content, number);
            WholeFile.Write(folder + "savedata5", content);
        }
    }

    [Fact]
    public void A_killed_writer_leaves_a_whole_record()
    {
        Parallel.For(0, Kills, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, kill =>
        {
            var folder = Directory.CreateTempSubdirectory("velmoria").FullName + "/";
            var record = folder + "savedata5";
            // Without diagnostics, of which a killed process leaves three files in the temporary folder.
            var program = new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, "keep-writing", folder]) { Environment = { ["DOTNET_EnableDiagnostics"] = "0" } };
            using var writer = Process.Start(program)!;
            try
            {
                // However slow the disk is, the writer is killed while it replaces a record.
                WaitFor(() => File.Exists(record));
                var first = File.GetLastWriteTimeUtc(record);
                WaitFor(() => File.GetLastWriteTimeUtc(record) != first);
                Thread.Sleep(TimeSpan.FromMicroseconds(new Random(kill).Next(20_000)));
            }
            finally
            {
                writer.Kill();
                writer.WaitForExit();
            }
            var content = File.ReadAllBytes(record);
            Assert.Equal(Size, content.Length);
            Assert.Equal(-1, content.AsSpan().IndexOfAnyExcept(content[0]));
            Directory.Delete(folder, true);
        });
    }

    static void WaitFor(Func<bool> written)
    {
        for (var waited = Stopwatch.StartNew(); !written(); Thread.Sleep(1)) Assert.True(waited.Elapsed < TimeSpan.FromMinutes(5), "the writer hangs");
    }
}
