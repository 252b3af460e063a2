using System.Runtime.CompilerServices;

// A process has one current host, so these tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Yorunami.Client.Tests;

internal static class TestRun
{
    [ModuleInitializer]
    internal static void Begin() => ClientStatics.TakeNote();
}
