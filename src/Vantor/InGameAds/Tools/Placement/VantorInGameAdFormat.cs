/*
 * The first three values are indexes into the ready-made format arrays; Custom bypasses them.
 */
namespace CorvaneVantorSDK;

public enum VantorInGameAdFormat
{
    Landscape = 0,
    Portrait = 1,
    Square = 2,
    Custom = 3,
}
