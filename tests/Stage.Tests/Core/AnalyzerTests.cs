/*
 * Checks which null tests on engine objects MortalNullAnalyzer reports. Each case puts one
 * statement into a tiny class, compiles it in memory with the analyzer attached and compares the
 * errors found with the expected ones.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Stage.Analyzers;

namespace Stage.Tests.Core;

public sealed class AnalyzerTests
{
    /// <summary>
    /// The flag says whether the statement must be refused. Live() makes the first ?. after it
    /// acceptable, but in thing.Live()?.Object?.Name the second one tests another object and is
    /// refused.
    /// </summary>
    [Theory]
    [InlineData("_ = thing?.Name;", true)]
    [InlineData("_ = thing ?? other;", true)]
    [InlineData("thing ??= other;", true)]
    [InlineData("_ = thing is null;", true)]
    [InlineData("_ = thing is Camera camera;", true)]
    [InlineData("_ = thing is Camera;", true)]
    [InlineData("_ = thing.Live()?.Object?.Name;", true)]
    [InlineData("_ = thing == null;", false)]
    [InlineData("_ = thing.Live()?.Name;", false)]
    [InlineData("_ = thing.Live() ?? other;", false)]
    [InlineData("_ = thing.Object.Get<Camera>() is { } camera;", false)]
    [InlineData("_ = thing.Name?.Length;", false)]
    public async Task ATestThatMissesTheDeadIsAnError(string statement, bool refused)
    {
        // With two dollar signs only doubled braces are filled in, so the single ones stay part of
        // the C# source.
        string source = $$"""using Stage; static class Sample { static void Run(Component thing, Component other) { {{statement}} } }""";
        IEnumerable<MetadataReference> references = new[]
        {
            typeof(object).Assembly,
            typeof(Mortal).Assembly,
            System.Reflection.Assembly.Load("System.Runtime"),
        }.Select(assembly => MetadataReference.CreateFromFile(assembly.Location));
        var compilation = CSharpCompilation.Create(
            "Sample",
            [CSharpSyntaxTree.ParseText(source)],
            references,
            new(OutputKind.DynamicallyLinkedLibrary)
        );

        ImmutableArray<Diagnostic> findings = await compilation.WithAnalyzers([new MortalNullAnalyzer()]).GetAllDiagnosticsAsync();

        // Compiler errors are among the findings too, so a sample that does not compile fails the
        // test in either case. Warnings are left out.
        Assert.Equal(
            refused ? ["STAGE001"] : [],
            findings.Where(finding => finding.Severity == DiagnosticSeverity.Error).Select(finding => finding.Id)
        );
    }
}
