using Xunit.Sdk;
using Xunit.v3;

// A process has one current host, so these tests take turns.
[assembly: Parallelization(Mode = ParallelMode.None)]
