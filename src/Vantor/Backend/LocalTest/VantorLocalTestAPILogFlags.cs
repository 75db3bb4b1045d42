/*
 * Selects which lines a simulated request logs; the values are bits, so Everything is 1 | 2 = 3.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorLocalTestAPILogFlags
{
    None = 0,
    Requests = 1,
    Responses = 2,
    Everything = Requests | Responses,
}
