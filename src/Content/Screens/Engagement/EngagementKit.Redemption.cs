/*
 * Builds the part of a prize popup that tells how to collect the prize: by link, by code, by QR
 * code or by e-mail. AddRedemption stacks all of these in one column and hands their labels and
 * buttons to the SDK's redemption components. Nothing here switches a way on or off once it is
 * built; ShowWay only reads which components run and picks the emblem to match. AddHowToCollect
 * makes just the well and its heading, for a popup that fills the room by itself.
 */
using CorvaneVantorSDK;

namespace Content.Screens;

public static partial class EngagementKit
{
    /// <summary>
    /// The field takes no more characters than this. Mail standards allow a path of 256 characters
    /// with its two angle brackets, which leaves 254 for the address.
    /// </summary>
    private const int LongestAddress = 254;

    /// <summary>A well under a heading. Answers the column in it, whose parts gather in the middle.</summary>
    public static SceneObject AddRedemptionWell(this SceneObject parent, Place place) =>
        parent.AddHowToCollect(place).AddColumn("Steps", Place.All, 14, Align.Middle);

    /// <summary>Answers the room under the heading.</summary>
    public static SceneObject AddHowToCollect(this SceneObject parent, Place place)
    {
        SceneObject well = parent.AddWell("Redemption", place);
        well.AddIcon("ticket", Place.TopLeft(16, 11, 28, 28), Theme.Gold);
        well.AddLabel(default, Place.Row(14, 22, Theme.PanelPadding).Indented(30), Theme.Heading.Left).Translated("REDEMPTION_HEADING");
        // The heading starts 14 down and is 22 high, so it ends at 36, and the icon ends at 39.
        // The room starts at 44, clear of both; move this edge along with them.
        return well.AddNode("Room", Place.Inset(new Edges(Theme.PanelPadding, 44, Theme.PanelPadding, 16)));
    }

    /// <summary>Every way to redeem a prize; those that the prize does not offer step aside. 380 high holds them all.</summary>
    public static VantorRedemptionLayout AddRedemption(this SceneObject parent, Place place)
    {
        SceneObject column = parent.AddRedemptionWell(place);
        Image emblem = column.AddIcon(null, Place.Square(76), Theme.Mint).Named("Emblem");
        Label info = column.AddParagraph(Words.For("Info"), default, Theme.Body);
        VantorRedemptionVisitSection visit = column.AddVisitSection();
        VantorRedemptionEmailSection email = column.AddEmailSection();
        // Asked again and again, since the ways are switched only after this method has returned.
        // It hangs on the column and not on the emblem, because ShowWay switches the emblem itself
        // off.
        column.Every(() => ShowWay(emblem, visit, email));
        return column.Add(
            new VantorRedemptionLayout
            {
                _info = info.Object.Add(new VantorRedemptionInfo { _infoText = info }),
                _visitSection = visit,
                _emailSection = email,
            }
        );
    }

    /// <summary>A prize's code on a strip of paper. Answers its label, whose parent is the strip.</summary>
    public static Label AddCodeTicket(this SceneObject parent, Place place)
    {
        // The strip's measures all follow from its height, so the place must have a fixed one. At
        // 52 high the letters are 24.96 and their tracking is 1.3.
        float height = place.Size.Y;
        var paper = new Face("#FBF4E4", "#EADCC2", "#4A3B52");
        SceneObject ticket = parent.AddShape("Ticket", place, Shapes.Chip(paper, height * 0.2f)).Object;
        var style = new TextStyle(height * 0.48f, Theme.PaperInk, Tracking: height * 0.025f);
        return ticket.AddLabel(Words.For("Code"), Place.Inset(new Edges(10, 0)), style).Fitted(0).Literal();
    }

    public static FaceButton AddRedeemButton(this SceneObject column) =>
        column.AddSdkButton("REDEEM_BUTTON", Place.Sized(0, 56), Face.Go, "globe", isMain: true);

    /// <summary>The address with its button, above it the word "or", and below it how the request went.</summary>
    public static (Label Or, TextInput Field, FaceButton Send, Label Success, Label Error) AddEmailForm(this SceneObject column)
    {
        Label or = column.AddLabel(default, Place.Sized(0, 20), Theme.Heading.In(Theme.Dim)).Translated("EMAIL_OR");
        SceneObject row = column.AddNode("Address", Place.Sized(0, 46));
        // The button is 130 wide at the right end of the row, so keeping 140 free leaves a gap of
        // 10 between it and the field.
        TextInput field = row.AddField("E-mail address", Place.All.Indented(0, 140), maxLength: LongestAddress);
        ((Label)field.Hint!).Translated("EMAIL_HINT");
        FaceButton send = row.AddSdkButton("REQUEST_REDEMPTION_EMAIL_BUTTON", Place.Right(0, 2, 130, 42), Face.Plain);
        // Submitting the field clicks the button, so both ways of sending run the same handlers.
        field.Submitted.Bind(_ => send.Click());

        TextStyle outcome = Theme.Caption.Sized(15);
        Label success = column.AddParagraph(default, default, outcome.In(Theme.Mint)).Translated("EMAIL_SENT");
        // Has a name but no key of the table, unlike the label for success: its words must come
        // from whoever shows it.
        Label error = column.AddParagraph(Words.For("E-mail error"), default, outcome.In(Theme.TooDear));
        success.Object.Sounding("message").Hidden();
        error.Object.Sounding("error").Hidden();
        return (or, field, send, success, error);
    }

    /// <summary>A picture of the first way on offer; a tick when none is left. A code is its own picture.</summary>
    private static void ShowWay(Image emblem, VantorRedemptionVisitSection visit, VantorRedemptionEmailSection email)
    {
        // The order of the questions is the order of preference: with the link off and both QR
        // code and e-mail running, the emblem is "qr". While a code runs the emblem is hidden,
        // though its sprite is still set.
        emblem.Object.Active = !visit._codeContent!.IsRunning;
        emblem.Sprite = Icons.Get(
            visit._urlContent!.IsRunning ? "shop"
            : visit._qrCodeContent!.IsRunning ? "qr"
            : email.IsRunning ? "mail"
            : "check"
        );
    }

    private static VantorRedemptionVisitSection AddVisitSection(this SceneObject column)
    {
        SceneObject section = column.AddColumn("Visit", default);
        section.Get<StackLayout>()!.Padding = new Edges(0, 8, 0, 4);
        // Link and QR code start hidden and the code starts in view, until the section is told
        // what the prize offers.
        SceneObject link = section.AddColumn("By link", default).Hidden();
        SceneObject code = section.AddColumn("By code", default, 16);
        SceneObject scan = section.AddColumn("By QR code", default).Hidden();
        // The initialisers run from top to bottom and add parts to the columns as they go, so
        // their order is also the order on screen: the ticket comes above its button because
        // _codeText is set first.
        return section.Add(
            new VantorRedemptionVisitSection
            {
                _urlContent = link.Add(new VantorRedemptionUrlContent { _redeemButton = link.AddRedeemButton().Reported() }),
                _codeContent = code.Add(
                    new VantorRedemptionCodeContent
                    {
                        _codeText = code.AddCodeTicket(Place.Sized(0, 52)),
                        _redeemButton = code.AddRedeemButton().Reported(),
                    }
                ),
                _qrCodeContent = scan.Add(
                    new VantorRedemptionQrCodeContent
                    {
                        _redeemButton = scan.AddSdkButton("QR_BUTTON", Place.Sized(0, 56), Face.Go, "qr", isMain: true).Reported(),
                    }
                ),
            }
        );
    }

    private static VantorRedemptionEmailSection AddEmailSection(this SceneObject column)
    {
        SceneObject section = column.AddColumn("By e-mail", default, 10);
        (Label or, TextInput field, FaceButton send, Label success, Label error) = section.AddEmailForm();
        // The reporter is added for its effect alone. The section holds the request button
        // instead, which sits on the same object.
        send.Reported();
        return section.Add(
            new VantorRedemptionEmailSection
            {
                _orText = or,
                _errorText = error,
                _successText = success,
                _emailInputField = field,
                _requestEmailButton = send.AsRequestButton(),
            }
        );
    }
}
