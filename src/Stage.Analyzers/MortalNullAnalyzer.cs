/*
 * Reports null tests on values whose static type is Mortal or derives from it. Initialize
 * registers the kinds of operation that can hold such a test, and Inspect gets each of them. It
 * finds the tested value, asks IsMortal about its type and IsKnownLive about where it comes from,
 * and reports what is mortal and not known to be live.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Stage.Analyzers;

/// <summary>
/// A destroyed <c>Mortal</c> equals null only through its operators. <c>?.</c>, <c>??</c>, <c>??=</c> and patterns go round them and
/// take the dead for living, so they are errors unless the value comes straight from a member marked <c>[ReturnsLive]</c>.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class MortalNullAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// Inspect fills the placeholders in this order: the form of the test, then the name of the
    /// type.
    /// </summary>
    private static readonly DiagnosticDescriptor Rule = new(
        "STAGE001",
        "A null test that takes a destroyed object for a living one",
        "'{0}' does not notice a destroyed {1}: put .Live() before it, or compare with null",
        "Reliability",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        // Inspect may run on several threads at once, so neither it nor its helpers may keep state
        // between calls.
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(
            Inspect,
            OperationKind.ConditionalAccess,
            OperationKind.Coalesce,
            OperationKind.CoalesceAssignment,
            OperationKind.IsPattern,
            OperationKind.IsType
        );
    }

    /// <summary>
    /// A var pattern matches null too and so tests nothing: it falls to the last arm, whose null
    /// leaves nothing to report.
    /// </summary>
    private static void Inspect(OperationAnalysisContext context)
    {
        (IOperation? tested, string form) = context.Operation switch
        {
            IConditionalAccessOperation access => (access.Operation, "?."),
            ICoalesceOperation coalesce => (coalesce.Value, "??"),
            ICoalesceAssignmentOperation assignment => (assignment.Target, "??="),
            IIsPatternOperation { Pattern: not IDeclarationPatternOperation { MatchesNull: true } } pattern => (pattern.Value, "is"),
            IIsTypeOperation test => (test.ValueOperand, "is"),
            _ => (null, ""),
        };
        // A Mortal tested as an object or an interface is wrapped in a conversion that has the
        // wider type. The type to judge is the one beneath.
        while (tested is IConversionOperation { IsImplicit: true } conversion)
            tested = conversion.Operand;
        if (tested?.Type is { } type && IsMortal(type) && !IsKnownLive(tested))
            context.ReportDiagnostic(Diagnostic.Create(Rule, tested.Syntax.GetLocation(), form, type.Name));
    }

    /// <summary>
    /// Climbs the base types until one is Mortal in a namespace whose last part is Stage. A type
    /// parameter has no base type to climb, so its constraints are followed instead.
    /// </summary>
    private static bool IsMortal(ITypeSymbol? type) =>
        type switch
        {
            null => false,
            ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(IsMortal),
            { Name: "Mortal", ContainingNamespace.Name: "Stage" } => true,
            _ => IsMortal(type.BaseType),
        };

    /// <summary>
    /// Where a value can come from two sides, both must be live: a.Live() ?? b is not, when b is a
    /// local variable. After ?. only the right side counts, since the other outcome is a real null.
    /// Locals, fields and parameters fall to the last arm, even when they were assigned from a
    /// marked member.
    /// </summary>
    private static bool IsKnownLive(IOperation? value) =>
        value switch
        {
            IInvocationOperation call => ReturnsLive(call.TargetMethod),
            IPropertyReferenceOperation property => ReturnsLive(property.Property),
            IConversionOperation conversion => IsKnownLive(conversion.Operand),
            IConditionalAccessOperation access => IsKnownLive(access.WhenNotNull),
            ICoalesceOperation coalesce => IsKnownLive(coalesce.Value) && IsKnownLive(coalesce.WhenNull),
            IConditionalOperation choice => IsKnownLive(choice.WhenTrue) && IsKnownLive(choice.WhenFalse),
            IInstanceReferenceOperation or IObjectCreationOperation or ILiteralOperation or IThrowOperation => true,
            _ => false,
        };

    /// <summary>
    /// The attribute is known by its simple name and must stand on the member itself; one on an
    /// overridden member is not seen.
    /// </summary>
    private static bool ReturnsLive(ISymbol member) =>
        member.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "ReturnsLiveAttribute");
}
