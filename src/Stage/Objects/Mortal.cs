using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>
/// Something that can be destroyed. From the moment that is asked for it equals <c>null</c>, wherever it is still held.
/// <see cref="Equals"/> and the hash stay by identity, so the dead can still be taken out of lists and maps.
/// </summary>
public abstract class Mortal
{
    public abstract string Name { get; set; }

    public bool IsAlive => !Doomed;

    /// <summary>Destruction has been asked for.</summary>
    internal bool Doomed { get; private protected set; }

    public abstract void Destroy();

    /// <summary>The test against <c>null</c> for references whose type does not show that they can die.</summary>
    public static bool Alive([NotNullWhen(true)] object? thing) => thing is not (null or Mortal { Doomed: true });

    public static bool operator ==(Mortal? a, Mortal? b) =>
        ReferenceEquals(a, b) || ((object?)b is null ? a!.Doomed : (object?)a is null && b.Doomed);

    public static bool operator !=(Mortal? a, Mortal? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{Name} ({GetType().Name})";
}
