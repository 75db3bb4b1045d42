namespace Heist;

public sealed partial class PlayerProfile
{
    private const string VIBRATION_OFF = "disableVibration";

    public float masterVolume = 1;
    public float musicVolume = 1;
    public float sfxVolume = 1;
    public bool vibrationEnabled = true;

    /// <summary>A developer's switch: speed factors add up instead of multiplying.</summary>
    public bool newSpeedCalc;

    public void SetMasterVolumeEnabled(bool enabled) => masterVolume = StoreVolume(nameof(masterVolume), enabled);

    public void SetMusicEnabled(bool enabled) => musicVolume = StoreVolume(nameof(musicVolume), enabled);

    public void SetSfxEnabled(bool enabled) => sfxVolume = StoreVolume(nameof(sfxVolume), enabled);

    public void SetVibrationEnabled(bool enabled)
    {
        vibrationEnabled = enabled;
        Preferences.SetInt(VIBRATION_OFF, enabled ? 0 : 1);
    }

    private static float StoreVolume(string key, bool enabled)
    {
        float volume = enabled ? 1 : 0;
        Preferences.SetFloat(key, volume);
        return volume;
    }

    private void LoadSettings()
    {
        masterVolume = Preferences.GetFloat(nameof(masterVolume), 1);
        musicVolume = Preferences.GetFloat(nameof(musicVolume), 1);
        sfxVolume = Preferences.GetFloat(nameof(sfxVolume), 1);
        vibrationEnabled = Preferences.GetInt(VIBRATION_OFF) == 0;
    }

    public static string GetFormattedNameAndTitle(string nick, string? title, bool singleLine) =>
        string.IsNullOrEmpty(title) ? nick : $"{nick}{(singleLine ? ' ' : '\n')}<{title}>";
}
