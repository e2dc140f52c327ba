/*
 * Runs each given action on one background thread and blocks the caller until it has ended, so
 * that they share a thread whichever thread calls.
 */
using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Velmoria.Tests.Render;

/// <summary>Windows belong to the thread that opened the first one; the test runner changes threads between tests.</summary>
public static class WindowThread
{
    static readonly BlockingCollection<Action> waiting = [];

    static WindowThread() => new Thread(() =>
    {
        foreach (var act in waiting.GetConsumingEnumerable()) act();
    }) { IsBackground = true }.Start();

    public static void Run(Action act)
    {
        ExceptionDispatchInfo? fault = null;
        using var done = new ManualResetEventSlim();
        waiting.Add(() =>
        {
            try
            {
                act();
            }
            catch (Exception e)
            {
                // Carried over and thrown again in the caller with its stack trace; left uncaught
                // here it would end the whole process.
                fault = ExceptionDispatchInfo.Capture(e);
            }
            done.Set();
        });
        done.Wait();
        fault?.Throw();
    }
}
