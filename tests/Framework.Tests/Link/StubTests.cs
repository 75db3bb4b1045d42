/*
 * Runs a messenger and a dataset against a stub that answers in the same process. Shop fills its
 * sections in InitData and changes them in Execute, and the dataset is expected to mirror the
 * result.
 */
namespace Framework.Tests;

public sealed class StubTests
{
    [Fact]
    public void TheStubServesADatasetFromThePreferences()
    {
        using var stage = new TestStage();
        var stub = new StubConnection();
        stub.RegisterContext("p", new Shop());
        SceneObject services = stage.Add();
        services.Add<ServerMessenger>().SetConnection(stub);
        Dataset data = services.Add(new Dataset { uniqueId = "p" });
        data.Execute("buy", json => json.Name("price").Value(3), null);
        stage.Run(1);
        // The shop starts with 10 gold and the price is 3, which leaves 7.
        Assert.Equal(7, data.GetSection("purse")!.Get("gold")!.i);
        Assert.Null(data.GetSection("offer"));

        // A second shop with the same uid finds the stored state: the purchase is kept, the
        // deleted offer isn't set up again, and the comma in "a,b" doesn't split the name.
        var restarted = new Shop();
        restarted.SetUid("p");
        Assert.Equal("""{"purse":{"gold":7,"names":["a,b","c"],"bought":{"hat":1}},"fullSync":true}""", restarted.Execute("vq8sync", []));
    }

    private sealed class Shop : StubContext
    {
        public override void InitData()
        {
            Set("purse", "gold", 10);
            Set("purse", "names", new List<string> { "a,b", "c" });
            Set("offer", "ends", 5L);
        }

        public override void Execute(string msgId)
        {
            if (msgId != "buy")
                return;
            Inc("purse", "gold", -ReqInt("price"));
            Inc("purse", "bought", "hat", 1);
            DeleteSection("offer");
        }
    }
}
