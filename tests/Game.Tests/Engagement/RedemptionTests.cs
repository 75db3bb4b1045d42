/*
 * Checks what the claim popup offers for a prize and what its buttons do: copying a code, opening
 * a page, sending an e-mail and showing a QR code. Show puts a prize on the rig's claim popup and
 * lets it settle, while the tests give the backend's answers by hand at the moment they choose.
 * The same popup is often shown for a second prize without closing it first, which reveals
 * anything left over from the first.
 */
using Content.Screens;
using CorvaneVantorSDK;
using ZXing;
using static Heist.Tests.PopupRig;

namespace Heist.Tests;

public sealed class RedemptionTests : IDisposable
{
    /// <summary>
    /// These fragments go into the prize's JSON. Each ends with a comma, so that they can be joined
    /// freely and followed by another field.
    /// </summary>
    private const string NoVisit = "'direct_redemption_allowed':false,";
    private const string NoMail = "'email_redemption_allowed':false,";
    private const string Redeemed = "'redemption_confirmed_timestamp':'2027-01-10 10:00:00',";
    private const string Bonus = "'in_game_reward':{'currency_amount':12500,'currency':{}},";

    /// <summary>
    /// The expected lists in the cases follow this order, because the test filters this array and
    /// joins what remains.
    /// </summary>
    private static readonly string[] Parts = ["KEY-c1", "REDEEM_BUTTON", "QR_BUTTON", "EMAIL_OR", "E-mail address", "Bonus"];

    private readonly PopupRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData("CODE", "", "KEY-c1,REDEEM_BUTTON,EMAIL_OR,E-mail address", "clipboard")]
    [InlineData("CODE_DYNAMIC", NoMail, "KEY-c1,REDEEM_BUTTON", "clipboard")]
    [InlineData("URL_CODE", NoMail + Bonus, "REDEEM_BUTTON,Bonus", "No lock")]
    [InlineData("QR_CODE_DYNAMIC", NoMail, "QR_BUTTON", "QR code")]
    [InlineData("CODE", NoVisit, "E-mail address", "\"Send e-mail\"")]
    [InlineData("CODE", NoVisit + NoMail, "", "\"Send e-mail\"")]
    [InlineData("CODE", Redeemed, "", "Redeemed")]
    [InlineData("QR_CODE", Redeemed + Bonus, "Bonus", "\n\nYour bonus is on its way.")]
    [InlineData("URL_CODE", Redeemed + Bonus + "'in_game_reward_claimed_timestamp':'2027-01-11 10:00:00',", "Bonus", "\n\nBonus paid")]
    public void APrizeOffersTheWaysThatItAllows(string method, string more, string parts, string info)
    {
        // This earlier prize has a bonus and a QR code, so a part that is not reset shows up in
        // the comparison.
        Show(Prize("before", Bonus + "'redemption_method':'QR_CODE',"));
        Show(Prize(more: $"{more}'redemption_method':'{method}',"));

        Assert.Equal(parts, string.Join(',', Parts.Where(Shows)));
        Assert.Contains(info, Scenes.Find<VantorRedemptionInfo>()!._infoText!.Text);
        // A code reaches the clipboard just when it is on show; otherwise the clipboard must be
        // empty.
        Assert.Equal(parts.Contains("KEY-c1") ? "KEY-c1" : "", rig.Stage.Host.Clipboard);
    }

    [Fact]
    public void RedeemOpensThePageOfThePrizeOnShow()
    {
        Show(Prize("before", "'redemption_url':'https://shop.example/old',"));
        Show(Prize(more: "'redemption_url':'https://shop.example/new',"));
        rig.Tap("REDEEM_BUTTON");

        Assert.Equal("https://shop.example/new", rig.Stage.Host.LastOpenedAddress?.ToString());
    }

    [Fact]
    public void OnlyAnAcceptedAddressIsRememberedAndALateAnswerShowsNothing()
    {
        Show(Prize());
        // Nothing has been typed yet, and the backend refuses the address, so it must not be
        // stored.
        rig.Tap("REQUEST_REDEMPTION_EMAIL_BUTTON");
        rig.Backend.Answer("{'response_code':'E_INVALID_EMAIL_ADDRESS'}");
        rig.Settle();
        Assert.True(Shows("That does not look like an e-mail address."));
        Assert.False(Preferences.Has(VantorRedemptionEmailSection.EmailAddressKey));

        rig.Tap("E-mail address");
        rig.Stage.Type("robin@vault.example");
        // Enter in the field sends the request by itself, without a tap on the button.
        rig.Stage.Press(Key.Enter);
        rig.Backend.AnswerOk("{}");
        rig.Settle();
        Assert.Equal((true, false, false), (Shows("EMAIL_SENT"), Shows("E-mail error"), Shows("EMAIL_OR")));

        rig.Tap("REQUEST_REDEMPTION_EMAIL_BUTTON");
        // The second prize arrives while the request for the first is open. Its answer must not
        // claim that a mail was sent for the new prize, nor leave the button blocked, but the
        // accepted address stays filled in.
        Show(Prize("another"));
        rig.Backend.AnswerOk("{}");
        rig.Settle();
        Assert.Equal((false, true, true), (Shows("EMAIL_SENT"), Shows("EMAIL_OR"), Shows("robin@vault.example")));
        Assert.True(ScreenProbe.Find("REQUEST_REDEMPTION_EMAIL_BUTTON")!.IsUsable);
    }

    [Fact]
    public void TheQrCodeOnShowCanBeReadAlsoFromTheDiskWithoutAnAnswer()
    {
        const string Content = "Owl's Third Cup: 9KRP-MHEF-764X";
        string png = Convert.ToBase64String(QRCoder.PngByteQRCodeHelper.GetQRCode(Content, QRCoder.QRCodeGenerator.ECCLevel.M, 4));
        // Calls the popup directly because Show passes null where the view for QR codes is needed.
        rig.Claim.Show("u", Prize(more: "'redemption_method':'QR_CODE',"), rig.Terms, EngagementPopups.AddQrCode(rig.Root), null, OwnOrder);
        rig.Tap("QR_BUTTON");
        rig.Backend.AnswerOk($"{{'png_code':'{png}'}}");
        Texture first = Scenes.Find<VantorQrCodeView>()!._image!._image!.Texture!;
        Assert.Equal(Content, ReadQrCode());

        rig.Tap("DONE_BUTTON");
        // Closing the view must destroy its texture; the next opening makes a new one.
        Assert.False(first.IsAlive);
        // This second request gets no answer, so the readable code must come from the stored copy.
        rig.Tap("QR_BUTTON");
        Assert.Equal(Content, ReadQrCode());
        // Only the first request asks for a code to be generated; the second is still sent, but
        // with the flag off.
        Assert.Equal([true, false], rig.Backend.Sent.Select(request => request.Data!.Contains("\"generate_code\":true")));
    }

    private static string? ReadQrCode()
    {
        RawImage shown = Scenes.Find<VantorQrCodeView>()!.Object.GetInChildren<RawImage>()!;
        Texture picture = shown.Texture!;
        // The texture keeps its rows from the bottom up, at four bytes a pixel, while the reader
        // expects the top row first. Whole rows are therefore reversed, not single bytes.
        byte[] topRowFirst = [.. picture.Pixels.Chunk(picture.Width * 4).Reverse().SelectMany(row => row)];
        // Gives null when no code is found, which fails the comparison in the caller.
        return new BarcodeReaderGeneric().Decode(topRowFirst, picture.Width, picture.Height, RGBLuminanceSource.BitmapFormat.RGBA32)?.Text;
    }

    private void Show(IVantorReward prize)
    {
        rig.Claim.Show("u", prize, rig.Terms, null, null, OwnOrder);
        rig.Settle();
    }
}
