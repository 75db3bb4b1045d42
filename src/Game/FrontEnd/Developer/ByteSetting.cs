/*
 * Passes the input's change event on to the inherited Write.
 */
namespace Heist;

public sealed class ByteSetting : NumberSetting
{
    public void OnByteSet() => Write();
}
