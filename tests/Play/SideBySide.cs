using Xunit.Sdk;
using Xunit.v3;

// Every game here is a process with a data folder of its own, so several are played at once.
[assembly: Parallelization(Mode = ParallelMode.All, MaxThreads = 4)]
