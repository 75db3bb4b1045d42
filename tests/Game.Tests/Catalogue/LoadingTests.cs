/*
 * Loads the game's tables and texts under changed conditions and checks what comes out: other
 * cultures, a reload, damaged cells, odd text volumes. Most tests edit an EditableData copy first
 * and then call Constants.Load or GameData.StartOffline, because only a load after the edit sees
 * it. Errors that the load logs gather in the TestStage, from which a test takes them to check or
 * discard. Cultures and log settings are shared by the whole process, so the tests that change
 * them put them back in a finally block.
 */
using System.Globalization;

namespace Heist.Tests;

public sealed class LoadingTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Only Constants.Load runs here, with no GameData.StartOffline, and CanPay gets null for the
    /// player. The purse holds exactly the 50 gold that a rename costs, so a price equal to the
    /// purse must count as payable.
    /// </summary>
    [Fact]
    public void TheTablesLoadWithoutTextsOrAPlayerAsOnTheServer()
    {
        Constants.Load();

        Assert.True(Constants.loaded);
        Assert.True(Constants.CanPay(Constants.FetchBundle("rename")!, null, cash: 0, gold: 50));
        Assert.Same(Constants.FetchCommodity("t_bush"), Constants.FetchCommodity("t_bush_silver"));
    }

    [Fact]
    public void AGermanMachineReadsTheSameNumbers()
    {
        (CultureInfo process, CultureInfo device) = (CultureInfo.CurrentCulture, DeviceFacts.Culture);
        try
        {
            // Arguments are evaluated from left to right, so the German load comes second and its
            // culture is still set on the next line. That line proves that the culture really
            // writes a decimal comma; without it the comparison could pass with no change of
            // culture at all.
            Assert.Equal(NumbersIn("en-US"), NumbersIn("de-DE"));
            Assert.Equal("1,5", 1.5.ToString(CultureInfo.CurrentCulture));
        }
        finally
        {
            (CultureInfo.CurrentCulture, DeviceFacts.Culture) = (process, device);
        }
    }

    /// <summary>
    /// Each row gives a device culture and how it must write the stage's clock, noon on the
    /// fifteenth of January. The last three rows expect the same form as en-US, while de-US mixes a
    /// German date with a PM mark. The part before the space is the date alone, which GetDate must
    /// return.
    /// </summary>
    [Theory]
    [InlineData("en-US", "1/15/2027 12:00 PM")]
    [InlineData("en-GB", "15/01/2027 12:00")]
    [InlineData("de-DE", "15.01.2027 12:00")]
    [InlineData("tr-TR", "15.01.2027 12:00")]
    [InlineData("de-US", "15.01.2027 12:00 PM")]
    [InlineData("ja-JP", "2027/01/15 12:00")]
    [InlineData("ko-KR", "1/15/2027 12:00 PM")]
    [InlineData("ar-SA", "1/15/2027 12:00 PM")]
    [InlineData("fa-IR", "1/15/2027 12:00 PM")]
    public void DatesFollowTheCountryAsFarAsOurFontsDoAndNumbersNever(string country, string noon)
    {
        CultureInfo device = DeviceFacts.Culture;
        try
        {
            DeviceFacts.Culture = CultureInfo.GetCultureInfo(country);
            // Started after the culture is set, so that the texts are loaded under the culture
            // being tested.
            GameData.StartOffline();

            Assert.Equal(noon, Clock.UtcNow.ToString("g", DeviceFacts.Culture));
            Assert.Equal(noon.Split(' ')[0], TextBible.instance.GetDate(Clock.UtcNow));
            Assert.Equal("-25,000 to go", Texts.Format("achievements_text", "FMT_DIFFERENCE", -25000));
            Assert.Equal("0.5", 0.5.ToString(Texts.NFI));
        }
        finally
        {
            DeviceFacts.Culture = device;
        }
    }

    /// <summary>
    /// Objects fetched before the reload are compared with those found after it. The bag and the
    /// bundle on show are held across the load and must show the new figures, whereas a gadget is
    /// replaced by a new object that still equals the old one through its == operator, though not
    /// one of another level.
    /// </summary>
    [Fact]
    public void AReloadKeepsGearBundlesAndGlobalsButNotTheThiefsDefaults()
    {
        using var data = new EditableData();
        GameData.StartOffline();
        (UpgradableBag bag, GadgetData gadget) = (Constants.FindThiefBag("bg_0")!, Constants.FindGadget("t_bush", 0)!);
        Constants.ProductBundle onShow = Constants.FetchBundle("bg_0")!;
        // The icon cell is emptied while the capacity changes: the bag must take 1234 and still
        // have its old icon.
        data.Replace("tables/bags.csv", "bag_sack,0,1000,", ",0,1234,");
        data.Replace("tables/product_bundles.csv", "bg_0,bg_0,1,0,Bag,Cash,1000,", "bg_0,bg_0,1,0,Bag,Cash,1200,");
        // Only one key is left, and its value is empty: that setting must come out as 0, while
        // clanMaxMembers, whose row is gone, stays at 25. The thief's defaults below behave
        // differently, as a missing walking speed falls to 0.
        data.Write("tables/game_globals.csv", "index,key,value\n1,max_lootsafe_slots,\n");
        data.Write("tables/thief_defaults.csv", "index,key,value\n1,jogSpeed,2\n");

        Constants.Load();

        Assert.Same(bag, Constants.FindThiefBag("bg_0"));
        Assert.Equal((1234, "bag_sack"), (bag.baseCapacity, bag.icon));
        Assert.Equal((1200, 1), (onShow.PriceNow(), onShow.GetQuantity(bag)));
        Assert.NotSame(gadget, Constants.FindGadget("t_bush", 0));
        Assert.True(gadget == Constants.FindGadget("t_bush", 0) && gadget != Constants.FindGadget("t_bush", 1));
        Assert.Equal((25, 0), (Constants.GameGlobals.clanMaxMembers, Constants.GameGlobals.maxLootSafes));
        Assert.Equal((2, 0), (Constants.Thief.defaultJogSpeed, Constants.Thief.defaultWalkSpeed));
    }

    /// <summary>
    /// Each row breaks one cell and names part of the message expected. Only the first error is
    /// compared, as one bad cell may lead to more. The lock list "1,5" stays a single cell because
    /// of its quotes and fails for having two numbers instead of three.
    /// </summary>
    [Theory]
    [InlineData("thief_masks", "mask_3,1,Bronze", "mask_3,1,Tin", "Data error in 'thief_masks', record 3, column 'quality'")]
    [InlineData("sniper_gadgets_2", "s_oil,4,TrapGadgetData", "s_oil,4,Oil", "column 'class': 'Oil' is not a class of gadget")]
    [InlineData("sniper_gadgets_2", ",short_fuse,", ",long_fuse,", "column 'bomb': there is no BombDef 'long_fuse'")]
    [InlineData("area_effects", "DecoyExplosion", "blast_0", "LoadAreaEffects: hash collision detected")]
    [InlineData("game_globals", "thief_gadget_level_locks,\"0,2,4\"", "thief_gadget_level_locks,\"1,5\"", "found 2, required 3")]
    [InlineData("product_bundles", "rename,name_change", "rename,nothing", "Failed to retrieve commodity: 'nothing'")]
    public void BadDataIsLoggedAndTheLoadGoesOn(string table, string old, string text, string logged)
    {
        using var data = new EditableData();
        data.Replace($"tables/{table}.csv", old, text);

        Constants.Load();

        Assert.True(Constants.loaded);
        Assert.Contains(logged, stage.TakeErrors()[0]);
    }

    /// <summary>
    /// The last value lies below the smallest int, -2147483648, so it looks like a number but
    /// overflows one.
    /// </summary>
    [Theory]
    [InlineData("?")]
    [InlineData("")]
    [InlineData("-99999999999")]
    public void NoColumnOfAnyTableCanStopTheLoad(string nonsense)
    {
        string[] tables = DataFiles.List("tables", "*.csv");
        Log.SetTakesStack(LogKind.Error, false);
        try
        {
            // Pass n spoils column n in each table that is wide enough, and the loop ends after a
            // pass in which SetColumn found no such table. The count starts at 1 only to let the
            // first pass run. A fresh copy for each pass keeps the damage to one column at a time.
            for (int column = 1, tablesThatWide = 1; tablesThatWide > 0; column++)
            {
                using var data = new EditableData();
                tablesThatWide = tables.Count(path => data.SetColumn(path, column, nonsense));
                Constants.Load();
                // Errors are expected here and dropped; the test asks only that Load returns.
                stage.TakeErrors();
            }
        }
        finally
        {
            Log.SetTakesStack(LogKind.Error, true);
        }
    }

    /// <summary>
    /// A lookup must return something to show in every case. With a doubled key the first row wins
    /// and one error is logged; an empty or missing text gives a marker naming volume and key
    /// without an error; a text that wants two values when given one comes back unformatted, with
    /// one error.
    /// </summary>
    [Theory]
    [InlineData("key,text\nA,Hello<br><quot>you<quot> {0}", "Hello\n\"you\" 7", 0)]
    [InlineData("key,note,text\nA,x,first\nA,y,second", "first", 1)]
    [InlineData("key,text\nA,\nB,goes on", "**** EMPTY FIELD - notify_text - A", 0)]
    [InlineData("key,text\nB,other", "@@@@ MISSING KEY - notify_text - A", 0)]
    [InlineData("key,text\nA,{0} and {1}", "{0} and {1}", 1)]
    public void AVolumeAlwaysAnswers(string volume, string expected, int errors)
    {
        using var data = new EditableData();
        data.Write("text/notify_text.csv", volume);
        GameData.StartOffline();

        Assert.Equal(expected, Texts.Format("notify_text", "A", 7));
        Assert.Equal(errors, stage.TakeErrors().Length);
    }

    [Fact]
    public void LabelsTakeTheirTextsFromTheVolumesAndFromTheSDKsTable()
    {
        // The table mixes both kinds of line end, has a quoted cell with a comma and doubled
        // quotes, and lacks the French cell for BYE, which is what the first expected error
        // reports.
        stage
            .Add()
            .Add(new L10n.TextBible { _translationCSV = "key,en,fr\r\nE_RATE_LIMITED,\"Wait, \"\"please\"\"\",Doucement\nBYE,Goodbye" });
        var labels = new SceneObject();
        Label translated = labels.Add<Label>();
        Label looked = labels.AddChild("looked").Add<Label>();
        labels.Add(new L10n.AutoTranslator { textKey = "E_RATE_LIMITED" });
        labels.Add(
            new TextBibleLookup
            {
                volume = "inbox_text",
                key = "POST",
                textRef = looked,
                forceUppercase = true,
            }
        );
        // The labels enter and run a step before the volumes are started, so they must pick up
        // their texts afterwards, in the second step.
        labels.Enter();
        stage.Step();
        GameData.StartOffline();
        stage.Step();

        Assert.Equal(("Wait, \"please\"", "POST"), (translated.Text, looked.Text));
        // The refused switch to "de" must leave French in use, which the next check relies on.
        Assert.True(TextBible.SetLanguage("fr") && !TextBible.SetLanguage("de"));
        Assert.Equal(
            "Doucement",
            TextBible.GetResponseCodeTranslation(CorvaneVantorSDK.VantorConnect.VantorConnectResponseCode.ERateLimited)
        );
        Assert.Collection(
            stage.TakeErrors(),
            error => Assert.Contains("fr: Missing BYE", error),
            error => Assert.Contains("language: de", error)
        );
    }

    /// <summary>
    /// Leaves both cultures changed, so the caller has to restore them. Forget comes before Load so
    /// that the numbers are read anew under this culture and not kept from the last one. The JSON
    /// report covers the writing of numbers, the other values mainly their reading.
    /// </summary>
    private static object[] NumbersIn(string culture)
    {
        CultureInfo.CurrentCulture = DeviceFacts.Culture = CultureInfo.GetCultureInfo(culture);
        Constants.Forget();
        Constants.Load();
        var report = new Vq8.Json();
        Constants.Thief.ReportToServer(report.BeginObject());
        return
        [
            report.EndObject().ToString(),
            Constants.GameGlobals.headshotMultiplier,
            .. Constants.areaEffects.Values.Select(row => row.ToString()),
            .. Constants.Sniper.rifles.Values.Select(rifle => rifle.fireRate),
            .. Constants.Thief.thiefBots.Select(bot => bot.runAggression),
            .. Constants.Thief.gadgetList.Select(gadget => (gadget.speedMul, (gadget as StatModifierGadgetData)?.modifier)),
        ];
    }
}
