/*
 * Holds what one side of an affiliated event gives and asks for; AffiliatedEvent creates it at the
 * fealty cell and fills in gift and gear from later cells.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>One side of an affiliated event.</summary>
    public sealed class Affiliation(string fealty)
    {
        public string Fealty { get; } = fealty;
        public ProductBundle? Gift { get; set; }
        public Commodity? RequiredGear { get; set; }
        public DateTime StartsOn { get; set; }
        public DateTime EndsOn { get; set; }

        public void Dump() { }
    }
}
