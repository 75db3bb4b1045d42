/*
 * Runs short level scripts on a bare stage, without a round, and reads the results from their
 * variables. Run adds a Scriptable whose top-level text is executed as it is added, so values can
 * be read at once; only waiting tasks need the stage to run.
 */
using Vq8;

namespace Heist.Tests;

/// <summary>The level script language by itself.</summary>
public sealed class ScriptTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Operators have no precedence: 2 + 3 * 4 is 5 * 4 = 20. In (5-3) the -3 is read as a number
    /// of its own, and the last value wins. If takes 1 but not 2 as true, and a stray closing
    /// bracket ends the script.
    /// </summary>
    [Theory]
    [InlineData("x: 2 + 3 * 4", 20L)]
    [InlineData("x: 2 + (3 * 4)", 14L)]
    [InlineData("x: 7 / 0", 0L)]
    [InlineData("x: -7 / 2", -3L)]
    [InlineData("x: 7 % 0", 7L)]
    [InlineData("x: -7 % 4", -3L)]
    [InlineData("x: 7.5 % 2", 1.5)]
    [InlineData("x: 7.0 / 0", double.PositiveInfinity)]
    [InlineData("x: 1 - 0.5 * 3", 1.5)]
    [InlineData("x: 3 = 3.0", 1L)]
    [InlineData("x: (2 <= 2) + (2 >= 3) + (2.5 >= 2) + (2.5 <= 2)", 2L)]
    [InlineData("x: (5-3)", -3L)]
    [InlineData("x: 1 + Max 2 3 + 4", 8L)]
    [InlineData("x: Min 2 3.5", 2.0)]
    [InlineData("x: 0  If 2 { x: 1 }  If (1 = 1) { x: x + 10 }", 10L)]
    [InlineData("Not: 5  x: Not 0", 1L)]
    [InlineData("x: unbound", null)]
    [InlineData("x: Link LinkCount", null)]
    [InlineData("OnSignal: { x: value }  x: 1  ) x: 2", 1L)]
    public void ExpressionsHaveTheirValues(string script, object? expected) => Assert.Equal(expected, Run(script).GetVariable("x").value);

    [Theory]
    [InlineData("1 +")]
    [InlineData("1 + \"one\"")]
    [InlineData("If 1.0 { }")]
    [InlineData("Link -1")]
    [InlineData("SetBool \"open\" yes")]
    [InlineData("Recycle none")]
    [InlineData("loop: { Do loop }  Do loop")]
    public void AFaultEndsItsOwnEventAndNoOther(string fault)
    {
        Scriptable script = Run($"Bad: {{ x: 1  ({fault})  x: 2 }}  Good: {{ x: x + value }}");
        script.ScriptEvent("Bad");
        script.ScriptEventInt("Good", 10);

        // Bad sets x to 1 and stops at the fault, then Good adds 10. Had Bad gone on, the sum
        // would be 12.
        Assert.Equal(11L, script.GetVariable("x").value);
        Assert.Contains("Bad", Assert.Single(stage.TakeErrors()));
    }

    [Fact]
    public void ATaskWaitsInTheTimeOfItsObject()
    {
        Scriptable script = Run("x: 0  StartCoroutine { x: 1  WaitForSeconds 2  x: 2 }");
        script.timeScale = 0;
        stage.Run(5);
        // At double speed the wait of 2 takes one second: 0.9 gives 1.8, and 0.2 more passes it.
        script.timeScale = 2;
        stage.Run(0.9f);
        Assert.Equal(1L, script.GetVariable("x").value);
        stage.Run(0.2f);
        Assert.Equal(2L, script.GetVariable("x").value);
    }

    [Fact]
    public void APooledScriptHasItsNetIdFromItsFirstUse()
    {
        Scriptable script;
        using (new SpawnBlock { NetID = unchecked((short)0x8005) }.Apply())
            script = Run("OnSignal: { x: value }");
        // The shift keeps the sign and gives 0xFF858005. Its low 16 bits are the net ID 0x8005 and
        // the next 8 the value 0x85, which must arrive as positive.
        SignalGrid.Route<Scriptable>(unchecked((int)0x85800506) >> 8);
        Assert.Equal(new ParseNode(ParseToken.Int, 0x85L), script.GetVariable("x"));
    }

    private Scriptable Run(string script) => stage.Add().Add(new Scriptable { script = script });
}
