/*
 * Builds three object trees: the services, the game data and the texts. Services makes its
 * components in order of need, since later ones are handed references to earlier ones: the
 * messenger goes to the datasets, and the user's and tuning datasets go on to the sign-in, consent
 * and Meta components.
 */
using Heist;
using Vq8;

namespace Content.Services;

/// <summary>The objects that live for the whole run.</summary>
public static class ServiceTemplates
{
    [Template("Services")]
    public static SceneObject Services()
    {
        var services = new SceneObject("Services");

        // The datasets ask the messenger which server it has chosen, so it comes first.
        ServerMessenger messenger = services.Add<ServerMessenger>();
        // The messenger and the log collector share this one instance.
        messenger.clientStats = services.Add<ClientStats>();
        services.Add(new LogCollector { clientStats = messenger.clientStats });
        services.Add<MeasureFPS>();

        // Kept in a variable because three helpers below are given the same dataset. Unlike the
        // other datasets here, it leaves allowNew at its default.
        Dataset user = services.AddChild(Meta.USER_DATA).Add(new Dataset { messenger = messenger, model = Dataset.USER_MODEL });
        services
            .AddChild(Meta.CLAN_DATA)
            .Add(
                new Dataset
                {
                    messenger = messenger,
                    model = "clan",
                    allowNew = false,
                }
            );
        services
            .AddChild(Meta.PARTY_DATA)
            .Add(
                new Dataset
                {
                    messenger = messenger,
                    model = "party",
                    allowNew = false,
                }
            );
        // Made apart from its object because Meta needs it too. Its id is fixed, where the other
        // datasets are given none here.
        var tuning = new Dataset
        {
            messenger = messenger,
            model = "tuning",
            uniqueId = "tuning",
            readOnly = true,
            allowNew = false,
        };
        services.AddChild("tuning data").Add(tuning);
        // Must exist before Meta, which takes it as a field.
        GooglePlayServicesHelper signIn = services.Add(new GooglePlayServicesHelper { UserData = user });
        services.Add(new Meta { tuningData = tuning, googlePlayServices = signIn });
        services.Add(new GameCenterHelper { UserData = user, bundleId = BuildVersion.BUNDLE_ID });
        services.Add<FacebookHelper>();
        services.Add<SupportDeskHelper>();
        services.Add(new GDPRHelper { UserData = user });
        services.Add(new NotificationHelper { messenger = messenger });
        services.Add<NoticeBoard>();
        services.Add<Analytics>();
        services.Add<MetaAnalytics>();
        return services;
    }

    [Template("GameData")]
    public static SceneObject Data()
    {
        var data = new SceneObject("GameData");
        data.Add<IAP>();
        data.Add<GameData>();
        // Enabled is cleared in the initializer, so the profile is already off when it joins the
        // object.
        data.Add(new PlayerProfile { Enabled = false });
        return data;
    }

    [Template("TextBible")]
    public static SceneObject TextStores()
    {
        var texts = new SceneObject("TextBible");
        texts.Add<TextBible>();
        return texts;
    }
}
