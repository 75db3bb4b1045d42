/*
 * Keeps the device's preferences and the developer switches, and writes changes back to their
 * sections. The two kinds follow different rules. A device setter changes its field at once and
 * then stores it, while a developer setter as a rule only writes to the section, and
 * LoadDevSettings moves the field when that section arrives. LoadSettings must have run before
 * device preferences can be stored, because it notes which section belongs to the device.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>Of the whole range, in a second.</summary>
    private const float MASTER_VOLUME_SPEED = 3;

    /// <summary>
    /// Null until LoadSettings has run. Until then the setters still change their fields, but
    /// nothing is stored.
    /// </summary>
    private string? deviceSectionName;
    private Routine? masterVolumeRamp;

    /// <summary>Until the record tells it, everything sounds in full; the ramp then starts at what is heard.</summary>
    public float masterVolume { get; private set; } = 1;
    public float musicVolume { get; private set; }
    public float sfxVolume { get; private set; }
    public bool vibrationEnabled { get; private set; }

    /// <summary>The terms of use were seen on this device.</summary>
    public bool seenTou { get; private set; }

    public bool alwaysTutor { get; private set; }
    public bool useSniperBot { get; private set; }
    public bool botDefsAsTitles { get; private set; }
    public bool noTimeLimit { get; private set; }

    /// <summary>Speed factors add up instead of multiplying.</summary>
    public bool newSpeedCalc { get; private set; }

    public bool showDebugUI { get; private set; }
    public bool disableAutoSignIn { get; private set; }
    public bool forceDailyRewardUI { get; private set; }

    private DataSection? DeviceSection => deviceSectionName == null ? null : _userData.GetSection(deviceSectionName);

    public void SetDevicePreference(string key, bool value) => DeviceSection?.Set(key, value);

    public void SetDevicePreference(string key, float value) => DeviceSection?.Set(key, value);

    /// <summary>
    /// The assignment passes its value on, so the field and the stored flag are set together.
    /// </summary>
    public void SetSeenTou(bool seen) => SetDevicePreference("seenTou", seenTou = seen);

    public void SetVibrationEnabled(bool enabled)
    {
        vibrationEnabled = enabled;
        // The record stores the opposite, and LoadSettings turns it round again: enabled true is
        // stored as false.
        SetDevicePreference("disableVibration", !enabled);
    }

    public void SetMasterVolumeEnabled(bool enabled)
    {
        // A ramp still running would go on pulling the volume towards its old target. The switch
        // takes effect at once, without a ramp.
        StopRoutine(masterVolumeRamp);
        // The inner assignment yields a float, so the float overload is called and 1 or 0 is
        // stored, not a flag.
        SetDevicePreference("masterVolume", masterVolume = enabled ? 1 : 0);
    }

    public void SetMusicEnabled(bool enabled) => SetDevicePreference("musicVolume", musicVolume = enabled ? 1 : 0);

    public void SetSfxEnabled(bool enabled) => SetDevicePreference("sfxVolume", sfxVolume = enabled ? 1 : 0);

    /// <summary>
    /// The key says "disable", so both values are turned round. With the bot on, use false compares
    /// false with true and writes true.
    /// </summary>
    public void SetUseSniperBot(bool use) => WriteDevSetting("disableSniperBot", !useSniperBot, !use);

    public void SetBotDefsAsTitles(bool on) => WriteDevSetting("botDefsAsTitles", botDefsAsTitles, on);

    public void SetAlwaysShowTutorial(bool on) => WriteDevSetting("always_tutorial", alwaysTutor, on);

    public void SetNoTimeLimit(bool on) => WriteDevSetting("noTimeLimit", noTimeLimit, on);

    public void SetNewSpeedCalc(bool on) => WriteDevSetting("newSpeedCalc", newSpeedCalc, on);

    public void SetShowDebugUI(bool on)
    {
        WriteDevSetting("showDebugUI", showDebugUI, on);
        // Unlike the other switches, this one does not wait for the section to come back.
        showDebugUI = on;
    }

    public void SetDisableAutoSignIn(bool on) => WriteDevSetting("disableAutoSignIn", disableAutoSignIn, on);

    public void SetForceDailyRewardUI(bool on) => WriteDevSetting("forceDailyRewardUI", forceDailyRewardUI, on);

    /// <summary>The switch itself moves when the section comes back from the server, which may refuse it.</summary>
    private void WriteDevSetting(string key, bool current, bool wanted)
    {
        // A value equal to the present one is not written, which spares a needless change of the
        // record.
        if (wanted != current)
            _userData.GetSection(DevSettingsSection)?.Set(key, wanted);
    }

    private void LoadSettings(DataSection section)
    {
        // Later writes go to the section loaded last.
        deviceSectionName = section.name;
        musicVolume = section.Float("musicVolume");
        sfxVolume = section.Float("sfxVolume");
        seenTou = section.Flag("seenTou");
        vibrationEnabled = !section.Flag("disableVibration");

        // Two ramps with different goals would hold each other for ever.
        StopRoutine(masterVolumeRamp);
        masterVolumeRamp = StartRoutine(RampMasterVolume(section.Float("masterVolume")));
    }

    private IEnumerator RampMasterVolume(float target)
    {
        // At a speed of 3 the way from 0 to 1 takes a third of a second: frames of 0.1 seconds
        // give 0.3, 0.6, 0.9, 1. MoveTowards never passes the target and ends exactly on it, so
        // the comparison of floats does end the loop. A volume already there ends it without
        // waiting a frame.
        while ((masterVolume = Maths.MoveTowards(masterVolume, target, MASTER_VOLUME_SPEED * Clock.Delta)) != target)
            yield return null;
    }

    private void LoadDevSettings(DataSection section)
    {
        alwaysTutor = section.Flag("always_tutorial");
        // Stored as its opposite, to match SetUseSniperBot.
        useSniperBot = !section.Flag("disableSniperBot");
        botDefsAsTitles = section.Flag("botDefsAsTitles");
        noTimeLimit = section.Flag("noTimeLimit");
        newSpeedCalc = section.Flag("newSpeedCalc");
        showDebugUI = section.Flag("showDebugUI");
        disableAutoSignIn = section.Flag("disableAutoSignIn");
        forceDailyRewardUI = section.Flag("forceDailyRewardUI");
    }
}
