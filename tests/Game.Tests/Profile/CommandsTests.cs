/*
 * Sends a sale that the server must refuse and checks, for each way of handling a refusal, what
 * the caller hears and whether the profile raises a notice.
 */
using Vq8;

namespace Heist.Tests;

public sealed class CommandsTests
{
    /// <summary>The mask that is to be sold comes after the server has said no, twice where it is asked again.</summary>
    [Theory]
    [InlineData(IfRefused.Told, "ERR_NOT_OWNED", 1)]
    [InlineData(IfRefused.Answered, "ERR_NOT_OWNED", 0)]
    [InlineData(IfRefused.Unnoticed, "ERR_NOT_OWNED", 0)]
    [InlineData(IfRefused.Repeated, null, 0)]
    public void ARefusalMeansWhatTheSenderSays(IfRefused refused, string? heard, int notices)
    {
        using var ann = new SignedInPlayer();
        List<string?> answers = [];
        int told = 0;
        ann.Profile.OnErrorCodeReceived += _ => told++;
        ann.Profile.userData!.Send(
            "sell item",
            refused,
            json => json.Name("itemToSell").Value("mask_5").Name("quantity").Value(1),
            (error, _) => answers.Add(error)
        );
        // Settling before the mask is given makes sure that the refusal has happened. In the other
        // order the first sale would go through.
        ann.Settle();
        ann.Give("mask_5");
        ann.Stage.RunUntil(() => answers.Count > 0);

        // Single also demands that the callback comes just once, even where the command was
        // repeated.
        Assert.Equal((heard, notices), (Assert.Single(answers), told));
        Assert.All(ann.Stage.TakeErrors(), error => Assert.Contains("sell item", error));
    }
}
