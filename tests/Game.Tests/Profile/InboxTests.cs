/*
 * Posts letters of several categories into a player's record and checks how the client words them,
 * counts them, claims them and removes them. Post writes a letter on the server's side and returns
 * its id, which is also its key in the profile's message dictionaries. Claims and promo codes
 * answer through callbacks, which ann.Answer turns into an error or null. A new player already has
 * one welcome letter, which the counts include.
 */
using System.Text.Json.Nodes;
using CorvaneVantorSDK;
using Server;
using Vq8;

namespace Heist.Tests;

public sealed class InboxTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one starts with a fresh
    /// player, whom Dispose ends.
    /// </summary>
    private readonly SignedInPlayer ann = new();

    private PlayerProfile Profile => ann.Profile;

    public void Dispose() => ann.Dispose();

    [Fact]
    public void ClaimingAllEmptiesTheInboxIntoTheInventoryForGood()
    {
        Post("clg", "Bo:3:", new() { ["safe_gift"] = 1 });
        Post(
            "i",
            "Here",
            new()
            {
                ["t_medkit"] = 3,
                ["gold_pinch"] = 1,
                ["long_gone"] = 1,
            }
        );
        Assert.Null(ann.Send("complete offerwall task").Refusal);
        Assert.Equal(Errors.Limit, ann.Send("complete offerwall task").Refusal);
        // Sent with a leading space and in lower case, yet it is the MOONLIGHT that is reported as
        // used further down. Codes are therefore matched without regard to either.
        Assert.Null(ann.Answer(done => Profile.RedeemPromoCode(" moonlight", done)));
        Assert.Equal((4, "CODE-OK"), (Profile.InboxUnreadCount, Profile.GetDeepLinkStatus()));
        (int cash, int gold) = (Profile.cash, Profile.gold);

        Assert.Null(
            ann.Answer(done =>
                Profile.ClaimAllItems(
                    (error, reply) =>
                    {
                        // Turns the reply into amounts, which are added to the balances from
                        // before the claim. The sums are compared with the profile after the
                        // restart.
                        Profile.ResolveRewardsResponse(reply!, out int goldWon, out int cashWon, out _);
                        Assert.Equal(25 + 10 + 80, goldWon);
                        (cash, gold) = (cash + cashWon, gold + goldWon);
                        done(error);
                    }
                )
            )
        );
        // Starts again from the stored record, so a claim that had changed only the client's
        // memory would fail below.
        ann.Restart();

        Assert.Equal((0, cash, gold), (Profile.InboxUnreadCount, Profile.cash, Profile.gold));
        Assert.True(ann.Item("t_medkit").amount >= 3);
        Assert.Empty(Profile.InboxMessages);
        Assert.Equal(
            ["CODE-ALREADYUSED", "CODE-EXPIRED", "CODE-NOTACTIVE", "CODE-INVALID"],
            "MOONLIGHT OPENINGNIGHT TENYEARSON X".Split(' ').Select(code => ann.Answer(done => Profile.RedeemPromoCode(code, done)))
        );
    }

    [Fact]
    public void AMessageWhoseClaimFailsComesBack()
    {
        // An upgrade cannot be given to somebody who lacks the bag.
        int id = Post("i", "A pocket", new() { ["cash"] = 5, ["b_chest_slot_1"] = 1 });
        int unread = Profile.InboxUnreadCount;

        Assert.NotNull(
            ann.Answer(done =>
            {
                // The letter leaves the list and the count at once, before the server has
                // answered. That is why this is checked inside the callback, and the return of the
                // letter only after the failure has come in.
                Profile.ClaimItems(Profile.InboxMessages[id], (error, _) => done(error));
                Assert.Equal((false, unread - 1), (Profile.InboxMessages.ContainsKey(id), Profile.InboxUnreadCount));
            })
        );

        Assert.Equal((true, unread), (Profile.InboxMessages.ContainsKey(id), Profile.InboxUnreadCount));
    }

    /// <summary>
    /// The verbatim string holds a backslash and an n, which must become a real line break. Other
    /// categories take a text key or an id with arguments after it, and an unknown event is shown
    /// as ???? and does not fail.
    /// </summary>
    [Theory]
    [InlineData("i", @"one\ntwo", "one\ntwo")]
    [InlineData("tb", "leaderboards_text:place_nth,3", "No. 3")]
    [InlineData("tut", "OFFERWALL_REWARD,7", "For odd jobs done: 7 gold. Much odder ones remain.")]
    [InlineData("sr", "season_1:40:", "The season is over: The Long Evenings. No cut this time, and no charges either.")]
    [InlineData("aep", "no_such_event", "???? is settled. Your side could have used you.")]
    public void ATextIsPutIntoWordsByItsCategory(string category, string text, string shown) =>
        Assert.Equal(shown, Profile.InboxMessages[Post(category, text)].ProcessedText);

    [Fact]
    public void NamesMayHoldColonsAndAnUnreadableMessageCostsOnlyItself()
    {
        // Three pieces are too few for a request, and "many" is no number. Each costs one logged
        // error, while the letters posted after them are still read.
        Post("clr", "only:three:pieces");
        Post("se", "season_1:many");
        Assert.Equal(2, ann.Stage.TakeErrors().Length);

        // The id is taken from the front and mask and clan from the back; what lies between is the
        // name. So 7:a:b:12:5000001 gives the name a:b, and the gift's :-) survives in the same
        // way.
        ClanRequestMessage request = Profile.ClanRequestMessages[Post("clr", "7:a:b:12:5000001")];
        ClanGiftMessage gift = Profile.ClanGiftMessages[Post("clg", ":-):3:5000001")];
        Assert.Equal(
            ("7", "a:b", "mask_12", "5000001"),
            (request.requestPlayerID, request.requestPlayerName, request.requestPlayerMask, request.requestClanID)
        );
        Assert.Equal((":-)", "mask_3", "5000001"), (gift.giftFromName, gift.giftFromMask, gift.giftClanID));

        // Both are another clan's, so only the welcome counts, and only until it is read.
        Assert.Equal(1, Profile.InboxUnreadCount);
        Profile.ReadMessage(Profile.InboxMessages.Values.Single());
        ann.Settle();
        // The count is checked before Settle because the client drops the messages at once; the
        // section in the record goes only when the command has been handled.
        Profile.DeleteMessages([request, gift]);
        Assert.Equal(0, Profile.InboxUnreadCount);
        ann.Settle();
        Assert.Null(Profile.userData!.GetSection($"message_{gift.Id}"));
    }

    [Fact]
    public void AFullInboxPaysOutItsOldestRewardRatherThanLoseIt()
    {
        int cash = Profile.cash;
        // With the welcome letter there are 201, one more than fits. The welcome is the oldest, so
        // it is paid out and accounts for the 500 cash; the new letters hold only gold.
        ann.Edit(player =>
        {
            for (int i = 0; i < 200; i++)
                Mail.Send(player, TimeHelper.now, "i", "Again", new JsonObject { ["gold"] = 1 });
        });
        Assert.Equal((200, cash + 500), (Profile.InboxMessages.Count, Profile.cash));
    }

    [Fact]
    public void AGoalLooksFullAndCanBeClaimedOnlyWhenItIsReached()
    {
        // Rounds played before the goal is started must not count towards it, or it would look
        // further along than half below.
        ann.Edit(player => player.Count("playedThief", 100));
        Assert.Null(
            ann.Answer(done =>
                Profile.VantorStartGoal(new VantorCampaignInternal(new JsonObject { ["campaign_id"] = "c-1" }), "someone", done)
            )
        );
        ann.Edit(player => player.Count("playedThief", Profile.vantorTotalGoalAmount() / 2));
        Assert.Equal((0.5f, false), (Profile.vantorGoalProgressPct, Profile.vantorCanClaimReward));
        Assert.Equal(Errors.NotReady, ann.Send("vantor claim prize", "'campaignId':'c-1'").Refusal);

        // Goes well past the goal, yet the progress must stop at 1.
        ann.Edit(player => player.Count("playedThief", 100));
        Assert.Equal((1, true), (Profile.vantorGoalProgressPct, Profile.vantorCanClaimReward));
        Assert.Null(ann.Answer(done => Profile.VantorClaimedPrize("c-1", 1000, (error, _) => done(error))));
        Assert.False(Profile.vantorGoalStarted);
    }

    /// <summary>
    /// The id is captured inside the lambda, which works because Edit has run it by the time it
    /// returns.
    /// </summary>
    private int Post(string category, string text, JsonObject? items = null)
    {
        int id = 0;
        ann.Edit(player => id = (int)Mail.Send(player, TimeHelper.now, category, text, items)["id"].AsLong());
        return id;
    }
}
