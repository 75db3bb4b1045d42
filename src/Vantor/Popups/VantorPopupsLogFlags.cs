/*
 * Selects by bit which changes of the popup stack are logged; Everything is 1 | 2 = 3.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorPopupsLogFlags
{
    None = 0,
    Push = 1,
    Remove = 2,
    Everything = 3,
}
