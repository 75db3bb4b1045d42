/*
 * Turns a persona into the members of a JSON object and back. The tables Looks and Numbers tie
 * each key to one field, and the same entry serves both directions; gadgets, mods, area effects
 * and the bot's definition have code of their own. Write keeps a fixed order, while reading takes
 * members in any order: ReadMember files each under its key, and only then are the bot, the armour
 * scale and the mask's boosts worked out, since they need the complete persona.
 */
using System.Globalization;

namespace Heist;

public partial struct MatchPersona
{
    private const string MOD_KEY = "mid";

    /// <summary>
    /// Made once for the first 16 mods, mid0 to midF; a mod past them gets its key when it is
    /// written, such as mid10 for index 16.
    /// </summary>
    public static readonly string[] GEAR_MOD_KEYS = [.. Enumerable.Range(0, 16).Select(ModKey)];

    // The order of the two lists is the order on the wire; the gadgets go between them.
    private static readonly Member[] Looks =
    [
        Text("avtr", (ref p) => ref p.avatarID),
        Text("mask", (ref p) => ref p.maskID),
        Text("gear", (ref p) => ref p.gearID),
        Text("name", (ref p) => ref p.name),
        Whole("vip", (ref p) => ref p.vip),
        Whole("scol", (ref p) => ref p.suitColour),
        Text("cid", (ref p) => ref p.clanID),
        Text("cln", (ref p) => ref p.clanName),
        Text("clntg", (ref p) => ref p.clanTag),
        Whole("clnb0", (ref p) => ref p.clanBadgeParts[0]),
        Whole("clnb1", (ref p) => ref p.clanBadgeParts[1]),
        Whole("clnb2", (ref p) => ref p.clanBadgeParts[2]),
        Whole("kuki", (ref p) => ref p.cookie),
    ];

    private static readonly Member[] Numbers =
    [
        Whole("cust", (ref p) => ref p.customers),
        Whole("rank", (ref p) => ref p.rank),
        Whole("xp", (ref p) => ref p.xp),
        Whole("lvl", (ref p) => ref p.level),
        Real("leak", (ref p) => ref p.moneyLeakRate),
        Real("tghns", (ref p) => ref p.bagToughness),
        Whole("mony", (ref p) => ref p.stolenMoney),
        Real("bwgt", (ref p) => ref p.bagWeight),
        Real("bstd", (ref p) => ref p.bagStaminaDrain),
        Real("bjsd", (ref p) => ref p.bagJumpStaminaDrain),
        Real("badg", (ref p) => ref p.bagAdrenalineGain),
        Real("badd", (ref p) => ref p.bagAdrenalineDrain),
        Real("bgcd", (ref p) => ref p.bagGadgetCooldown),
        Real("brsp", (ref p) => ref p.bagRunSpeed),
        Real("rdam", (ref p) => ref p.rifleDamage),
        Real("racc", (ref p) => ref p.rifleAccuracy),
        Real("racp", (ref p) => ref p.rifleAmmoClip),
        Real("rret", (ref p) => ref p.rifleReloadTime),
        Real("rrec", (ref p) => ref p.rifleRecoil),
        Real("rrdf", (ref p) => ref p.rifleReloadDrift),
        Real("rzom", (ref p) => ref p.rifleZoom),
        Real("rfrr", (ref p) => ref p.rifleFireRate),
        Whole("heal", (ref p) => ref p.health),
        Whole("stam", (ref p) => ref p.stamina),
        Real("adln", (ref p) => ref p.maxAdrenaline),
        Text("bst1t", (ref p) => ref p.boostOneType),
        Real("bst1v", (ref p) => ref p.boostOneValue),
        Text("bst2t", (ref p) => ref p.boostTwoType),
        Real("bst2v", (ref p) => ref p.boostTwoValue),
        new("role", (ref p, json) => json.Value((long)p.role), (ref p, text) => p.role = (GameRole)Parsed<int>("role", text)),
        new("ai", (ref p, json) => json.Value(p.ai ? 1 : 0), (ref p, text) => p.ai = Parsed<int>("ai", text) != 0),
    ];

    /// <summary>
    /// Static fields are set in the order of the text, so this must stay below both tables. A key
    /// used twice would throw here, when the type is first set up.
    /// </summary>
    private static readonly Dictionary<string, Member> Readable = Looks
        .Concat(Numbers)
        .Append(Whole("bet", (ref p) => ref p.bet))
        .Append(Whole("idx", (ref p) => ref p.index))
        .Append(Text("uid", (ref p) => ref p.publicID))
        .Append(Text("ts", (ref p) => ref p.timeStamp!))
        .ToDictionary(member => member.Key);

    /// <summary>
    /// Returns the field itself and not its value, so one lambda serves both to write it out and to
    /// assign it.
    /// </summary>
    private delegate ref T Field<T>(ref MatchPersona persona);

    private delegate void Access<T>(ref MatchPersona persona, T argument);

    /// <summary>Adds the persona's members to the object that the writer has open.</summary>
    public readonly void Write(Json json)
    {
        Write(json, Looks);
        // All three slots are written even when the array is shorter.
        for (int slot = 0; slot < GADGET_SLOTS; slot++)
            gadgetInfo.ElementAtOrDefault(slot).Write(json, slot);
        Write(json, Numbers);
        if (bet > 0)
            json.Name("bet").Value(bet);
        foreach ((int i, string mod) in gearMods.Index())
            json.Name(i < GEAR_MOD_KEYS.Length ? GEAR_MOD_KEYS[i] : ModKey(i)).Value(mod);
        foreach ((int slot, AreaFxProperties effect) in (areaFx ?? []).Index())
            effect.Write(json, slot);
        if (botDef != null)
            json.Name("aiDef").Value(botDef.id);
    }

    /// <summary>Becomes the persona of a party's member data, with its mask's boosts applied.</summary>
    public void Read(IReadOnlyDictionary<string, string> dictionary) =>
        Read(dictionary.Select(member => (member.Key, member.Value)), effects: null);

    /// <summary>Becomes the persona of a server's reply, with its mask's boosts applied.</summary>
    public void Read(List<ParseNode> nodes, out string? log)
    {
        log = ParseNode.Member(nodes, "log").value as string;
        Read(ParseNode.Members(nodes).Select(member => (member.Name, member.Value.Text)), new AreaFxProperties[GADGET_SLOTS]);
    }

    private static string ModKey(int index) => $"{MOD_KEY}{index:X}";

    private static Member Text(string key, Field<string> field) =>
        new(key, (ref p, json) => json.Value(field(ref p)), (ref p, text) => field(ref p) = text);

    private static Member Whole(string key, Field<int> field) =>
        new(key, (ref p, json) => json.Value(field(ref p)), (ref p, text) => field(ref p) = Parsed<int>(key, text));

    private static Member Real(string key, Field<float> field) =>
        new(key, (ref p, json) => json.Value(field(ref p)), (ref p, text) => field(ref p) = Parsed<float>(key, text));

    /// <summary>The text is another player's: what is no number counts as 0.</summary>
    private static T Parsed<T>(string key, string text)
        where T : struct, INumber<T>
    {
        // Text that overflows an int fails to parse, and a float that becomes infinite or NaN is
        // caught by the second test, so 1e99 ends as 0.
        if (T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out T number) && T.IsFinite(number))
            return number;
        Debug.LogWarningf("Persona: {0} is no number", key);
        return T.Zero;
    }

    /// <summary>
    /// The fourth character is the slot: gid2 gives 2, while gid3 is out of range and a key of
    /// three letters gives -1.
    /// </summary>
    private static bool HasSlot(string key, out int slot) => (slot = key.Length > 3 ? key[3] - '0' : -1) is >= 0 and < GADGET_SLOTS;

    private readonly void Write(Json json, Member[] members)
    {
        // The fields are reached by ref, which a readonly method may not hand out for itself, so a
        // copy serves.
        MatchPersona persona = this;
        foreach (Member member in members)
            member.Write(ref persona, json.Name(member.Key));
    }

    private void Read(IEnumerable<(string Key, string Text)> members, AreaFxProperties[]? effects)
    {
        // Members that do not arrive must have their defaults, and the mods need a list that no
        // earlier copy shares.
        this = new MatchPersona { areaFx = effects };
        string? aiDefName = null;
        foreach ((string key, string text) in members)
        {
            if (key == "aiDef")
                aiDefName = text;
            else
                ReadMember(key, text);
        }
        // SetBot looks at ai and role, which may arrive after aiDef, so the name is held back
        // until here.
        SetBot(aiDefName);
        SetArmourScale();
        Constants.ThiefMask.ApplyBoosts(ref this);
    }

    private void ReadMember(string key, string text)
    {
        // Exact keys go first, because gear would otherwise be taken for a gadget property and
        // reported as unexpected. An area member is dropped without a word when its slot is out of
        // range or the persona keeps none.
        if (Readable.TryGetValue(key, out Member? member))
            member.Read(ref this, text);
        else if (key.StartsWith(MOD_KEY, StringComparison.Ordinal))
            gearMods.Add(text);
        else if (key is ['x', _, _, _] && HasSlot(key, out int slot))
            areaFx?[slot].Read(key, text);
        else if (key is ['g', ..] && !(HasSlot(key, out slot) && gadgetInfo[slot].Read(key, text)))
            Debug.LogErrorf("Unexpected property: {0}", key);
    }

    private sealed record Member(string Key, Access<Json> Write, Access<string> Read);
}
