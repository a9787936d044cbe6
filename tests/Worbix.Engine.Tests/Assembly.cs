// Only one engine can run in a process, so the tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
