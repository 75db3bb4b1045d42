/*
 * Hands the input's change event to the inherited Write.
 */
namespace Heist;

public sealed class FloatSetting : NumberSetting
{
    public void OnFloatSet() => Write();
}
