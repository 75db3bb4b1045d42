using System.Reflection;
using Heist;

namespace Server;

/// <summary>What a <see cref="GameServer"/> is given by whoever runs it.</summary>
public sealed record ServerSettings(string Folder)
{
    public Func<DateTime> Clock { get; init; } = () => DateTime.UtcNow;

    /// <summary>Hears of the server's own faults, besides its log file.</summary>
    public Action<string>? Alarm { get; init; }

    /// <summary>Clients are strangers on other devices, not the program around the server.</summary>
    public bool IsPublic { get; init; }

    /// <summary>One person plays here: a client that has lost its token gets back the account that was last played.</summary>
    public bool HasOneOwner { get; init; }

    /// <summary>How many players may be made from one address within an hour, and how many prizes claimed.</summary>
    public int SignUpsPerHour { get; init; } = int.MaxValue;

    /// <summary>What every new player is made into, for a script.</summary>
    public PlayerFixture? Newcomer { get; init; }

    /// <summary>How long a ranked match waits for more people before bots take the free seats. With none, nobody meets anybody.</summary>
    public TimeSpan QueueTime { get; init; }

    /// <summary>Who is silent in a room for so long is removed; so is one whose game hangs for twice as long.</summary>
    public TimeSpan RoomPatience { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>While it gives an order, that decides the bots of every match.</summary>
    public Func<RoundOrder?> Rehearsed { get; init; } = () => null;

    /// <summary>How the engagement SDK names the game in its paths.</summary>
    public string GameName { get; init; } = BuildVersion.campaignGameName;

    /// <summary>What the engagement SDK must send for players.</summary>
    public string EngagementKey { get; init; } = BuildVersion.campaignKeyProduction;

    /// <summary>What it sends for whoever tries it out.</summary>
    public string EngagementTestKey { get; init; } = BuildVersion.campaignKeyTest;

    /// <summary>Searched for <see cref="CommandAttribute"/> methods, besides the server's own.</summary>
    public Assembly[] MoreCommands { get; init; } = [];

    /// <summary>Overrides for the clients' tables; see <see cref="TuningRecord"/>.</summary>
    public string TuningFile => Path.Combine(Folder, "tuning.json");

    /// <summary>Disabled accounts and the device limit; see <see cref="AccessRules"/>.</summary>
    public string AccessFile => Path.Combine(Folder, "access.json");

    /// <summary>While this file exists, a public server is in maintenance.</summary>
    public string MaintenanceFile => Path.Combine(Folder, "maintenance");
}
