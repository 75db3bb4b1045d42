using Xunit.Sdk;
using Xunit.v3;

// One process holds one world, so tests take turns.
[assembly: Parallelization(Mode = ParallelMode.None)]
