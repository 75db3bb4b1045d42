/*
 * Leaves storing a changed number to the inherited Write.
 */
namespace Heist;

public sealed class IntSetting : NumberSetting
{
    public void OnIntSet() => Write();
}
