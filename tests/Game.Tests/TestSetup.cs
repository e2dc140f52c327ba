// The game's state is shared by design: one game at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
