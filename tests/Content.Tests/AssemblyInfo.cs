// A process has one current host, so these tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
