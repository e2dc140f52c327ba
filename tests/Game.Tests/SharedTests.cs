using System.Reflection;
using Velmoria.Tests.App;
using Velmoria.Tests.Render;
using Velmoria.Tests.Script;
using Xunit.Abstractions;
using Xunit.Sdk;

// The game's state is shared by design: one game at a time in each process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Velmoria.Tests.SharedTests", "Velmoria.Game.Tests")]

namespace Velmoria.Tests;

/// <summary>
/// `./test` starts several processes, which all go through the same list. Whoever comes to a test first leaves a note in the folder
/// VELMORIA_SHARED, and the others pass it by. The note tells what runs, and then a letter for each test: p for passed, f for failed.
/// </summary>
public sealed class SharedTests(IMessageSink log) : XunitTestFramework(log)
{
    /// <summary>They begin first, so that nobody waits for them in the end.</summary>
    static readonly Type[] longest = [typeof(DeadEndTests), typeof(ProgramTests), typeof(FlashTests), typeof(PauseTests)];

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) => new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink log) : XunitTestFrameworkExecutor(assembly, sources, log)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink log, IMessageSink results, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, tests, log, results, options)
    {
        readonly string? folder = Environment.GetEnvironmentVariable("VELMORIA_SHARED");

        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus results, CancellationTokenSource cancelled)
        {
            if (folder == null) return await base.RunTestCollectionsAsync(results, cancelled);
            var parts = TestCases.GroupBy(Part).OrderBy(part => (uint)Array.FindIndex(longest, type => type.FullName == ClassOf(part.First()).Name)).ToList();
            if (Take("plan")) Note("plan", $"{TestCases.Count()} {Processes}");
            var all = new RunSummary();
            foreach (var part in parts)
            {
                if (cancelled.IsCancellationRequested || !Take(part.Key)) continue;
                Note(part.Key, $"? {(part.Count() > 1 ? part.Key : part.First().DisplayName)}");
                var some = await RunTestCollectionAsync(results, part.First().TestMethod.TestClass.TestCollection, part, cancelled);
                Note(part.Key, new string('p', some.Total - some.Failed - some.Skipped) + new string('f', some.Failed));
                all.Aggregate(some);
            }
            return all;
        }

        /// <summary>Each needs a core, up to a gigabyte and a half, and something to do.</summary>
        long Processes => Math.Clamp(Math.Min(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1_500_000_000, TestCases.Count() / 10), 1, Environment.ProcessorCount);

        static ITypeInfo ClassOf(IXunitTestCase test) => test.TestMethod.TestClass.Class;

        /// <summary>Tests that share a fixture stay together.</summary>
        static string Part(IXunitTestCase test) => ClassOf(test).Interfaces.Any(i => i.Name.Contains("IClassFixture", StringComparison.Ordinal)) ? ClassOf(test).Name : test.UniqueID;

        void Note(string part, string text) => File.WriteAllText(Path.Combine(folder!, part), text + "\n");

        bool Take(string part)
        {
            try
            {
                new FileStream(Path.Combine(folder!, part), FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }
}
