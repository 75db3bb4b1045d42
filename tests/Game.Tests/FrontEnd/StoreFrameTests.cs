namespace Heist.Tests;

public sealed class StoreFrameTests
{
    private const int Frames = 600;

    /// <summary>Only the carousel binds cells as it goes, which costs their texts.</summary>
    [Theory]
    [InlineData("gadgets_store", 1500)]
    [InlineData("bag_store", 500)]
    [InlineData("rifle_store", 500)]
    [InlineData("black_market", 500)]
    public void ScrollingLeavesNextToNoGarbage(string store, int mostBytesAFrame)
    {
        using var front = new TestFrontEnd();
        front.Acknowledge();
        front.Act(store);
        ScrollView list = front.Director.currentScreen switch
        {
            GadgetStore gadgets => gadgets.itemScroll,
            FE.BagRifleStore gear => gear.gearScroll,
            var market => ((FE.GreyMarket)market!).content.Object.Parent!.Parent!.Get<ScrollView>() ?? ((FE.GreyMarket)market!).content.Object.Parent!.Get<ScrollView>()!,
        };
        (front.Director.currentScreen as GadgetStore).Live()?.SelectCell(null);
        Scroll();

        long before = GC.GetAllocatedBytesForCurrentThread();
        long t = System.Diagnostics.Stopwatch.GetTimestamp();
        Scroll();
        Console.WriteLine($"MEASURE {store} {(GC.GetAllocatedBytesForCurrentThread() - before) / Frames} B {System.Diagnostics.Stopwatch.GetElapsedTime(t).TotalMilliseconds / Frames} ms");
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / Frames, 0, mostBytesAFrame);

        void Scroll()
        {
            for (int frame = 0; frame < Frames; frame++)
            {
                list.Velocity = (list.Vertical ? Vector2.UnitY : Vector2.UnitX) * (frame % 200 < 100 ? 600 : -600);
                front.Stage.Step();
            }
        }
    }
}
