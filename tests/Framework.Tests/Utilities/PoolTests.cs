/*
 * Tests object pooling by being the pool itself: the class supplies the collections and the root
 * that the pool calls on "this" work with, so a test can look straight into them. The constructor
 * sets the root before it starts the pool. Time passes only when a test steps the stage, and timed
 * returns are carried out by the update that follows each step.
 */
namespace Framework.Tests;

public sealed class PoolTests : ObjectPool, IDisposable
{
    private readonly TestStage stage = new();
    private readonly SceneObject template = new("spark");

    public PoolTests()
    {
        sleepersRoot = stage.Add("pool");
        this.StartPool();
    }

    public Dictionary<Mortal, Mortal> lively { get; set; } = [];

    public Dictionary<Mortal, Stack<Mortal>> sleepers { get; set; } = [];

    public List<ObjectReaper> reapers { get; set; } = [];

    public SceneObject? sleepersRoot { get; set; }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheLastParkedIsWokenAndPlacedAfresh()
    {
        this.WarmPool(template, 3);
        SceneObject first = this.InstantiatePooled(template);
        first.LocalScale = new Vector3(3);
        this.DestroyPooled(first);
        Assert.False(first.Active);

        Assert.Same(first, this.InstantiatePooled(template, Vector3.UnitX, Quaternion.Identity));
        // The scale of 3 set during the first use is gone, and the count is still the three warmed
        // objects, so neither call had to make a fourth.
        Assert.Equal((true, Vector3.UnitX, Vector3.One, 3), (first.Active, first.Position, first.LocalScale, sleepersRoot!.Children.Count));
    }

    [Fact]
    public void ASecondReturnDestroysAndTheDeadSleeperIsReplaced()
    {
        SceneObject instance = this.InstantiatePooled(template);
        this.DestroyPooled(instance);
        this.DestroyPooled(instance);
        // The variable still holds a reference; the equality operator of the object is what
        // reports it as destroyed. An assertion on the bare reference would fail here.
        Assert.True(instance == null);
        Assert.True(this.InstantiatePooled(template) != null);
    }

    [Fact]
    public void ATimedReturnBelongsToOneUseOfTheInstance()
    {
        SceneObject instance = this.InstantiatePooled(template, lifeTime: 1);
        this.DestroyPooled(instance);
        // This wakes the same object, so "instance" now stands for its second use. Had the first
        // use's one-second timer survived the early return, the object would be asleep by 1.9
        // seconds.
        this.InstantiatePooled(template, lifeTime: 2);
        Run(1.9f);
        Assert.True(instance.Active);
        Run(0.2f);
        Assert.True(instance != null && !instance.Active);

        this.InstantiatePooled(template, lifeTime: 100);
        // The hundred-second timer is still pending here, so the clearing has to drop it along
        // with the living instance.
        this.ClearPool();
        Assert.Equal((0, 0), (lively.Count, reapers.Count));
    }

    private void Run(float seconds)
    {
        // The update stands in the loop's last clause so that it runs after each step, the final
        // one included; otherwise a return due in the last step would be missed.
        for (float end = Clock.Time + seconds; Clock.Time < end; this.UpdatePool())
            stage.Step();
    }
}
