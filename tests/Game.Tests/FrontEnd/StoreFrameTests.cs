/*
 * Scrolls each store's list for 600 frames and checks how much memory the thread allocates per
 * frame. The list is found by the type of the current screen.
 */
using FE;

namespace Heist.Tests;

public sealed class StoreFrameTests
{
    private const int Frames = 600;

    [Theory]
    [InlineData("gadgets_store")]
    [InlineData("bag_store")]
    [InlineData("black_market")]
    public void ScrollingLeavesNextToNoGarbage(string store)
    {
        using var front = new TestFrontEnd();
        front.Acknowledge();
        front.Act(store);
        ScrollView list = front.Director.currentScreen switch
        {
            GadgetStore gadgets => gadgets.itemScroll,
            BagRifleStore gear => gear.gearScroll,
            var market => ((GreyMarket)market!).content.Object.GetInParents<ScrollView>()!,
        };
        // A first pass takes the one-off allocations, so that only the steady cost is measured.
        Scroll();

        long before = GC.GetAllocatedBytesForCurrentThread();
        float way = Scroll();
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / Frames, 0, 300);
        // Without this check, a list that never moved would pass with no garbage at all.
        Assert.True(way > 200, $"the list moved by only {way}");

        float Scroll()
        {
            float moved = 0;
            for (int frame = 0; frame < Frames; frame++)
            {
                Vector2 from = list.Content.AnchoredPosition;
                // The direction turns every 100 frames, which keeps the list from resting at one
                // end.
                list.Velocity = (list.Vertical ? Vector2.UnitY : Vector2.UnitX) * (frame % 200 < 100 ? 600 : -600);
                front.Stage.Step();
                moved += Vector2.Distance(from, list.Content.AnchoredPosition);
            }
            return moved;
        }
    }
}
