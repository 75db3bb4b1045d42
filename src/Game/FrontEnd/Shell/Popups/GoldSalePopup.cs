/*
 * A notice that sets no condition of its own: CanShow is true at any time.
 */
namespace Heist;

public sealed class GoldSalePopup : EngagePopup
{
    public override bool CanShow() => true;
}
