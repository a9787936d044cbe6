using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Worbix.Engine.Tests")]
[assembly: InternalsVisibleTo("Worbix.Benchmarks")]
