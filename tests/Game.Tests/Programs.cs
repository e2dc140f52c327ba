using System.Diagnostics;

namespace Velmoria.Tests;

static class Programs
{
    /// <summary>Far longer than any takes, on a busy machine, too.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(8);

    /// <summary>Waits until a program that a test has started ends. One that hangs is ended, so that it doesn't keep the tests waiting, and has failed.</summary>
    public static (int Code, string Said) End(this Process program, StreamReader output)
    {
        var said = output.ReadToEndAsync();
        if (program.WaitForExit(Patience)) return (program.ExitCode, said.Result);
        program.Kill(entireProcessTree: true);
        return (-1, said.Result + "it hangs\n");
    }
}
