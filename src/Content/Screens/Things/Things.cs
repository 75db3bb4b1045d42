/*
 * Keeps the table that leads from an icon's name to the code that draws it, and turns its entries
 * into meshes, scene objects and sprites. Field initialisers fill Models first, then the static
 * constructor adds Packs and Mods, so later readers see the full table. MeshOf runs a builder
 * inside a mirroring frame and caches the result in Made, which Make and the sprite recipes share
 * until the world shuts down. Make takes masks, bags and rifles from Wardrobe instead.
 */
using Content.Characters;
using Content.Gadgets;
using Content.Levels;
using static Content.Gadgets.Paints;

namespace Content.Screens;

/// <summary>
/// Everything that can be owned, as a solid toy, by the name of its icon in the tables. Each is built about a metre across, around
/// its middle, with its front towards +z and its right, seen from there, towards +x. The same mesh stands on a turntable, on a shelf and in the sprite "thing_" and its name.
/// </summary>
internal static partial class Things
{
    private const string SpritePrefix = "thing_";

    /// <summary>Kinds of safe beyond the five qualities.</summary>
    public const int ThiefSafe = 3;
    /// <summary>
    /// This and the next two index SafePaints past the five builders in Safes, so Models calls
    /// ShutSafe for them.
    /// </summary>
    public const int PracticeSafe = 5;
    public const int DailySafe = 6;
    public const int SniperSafe = 7;

    /// <summary>
    /// The front left edge of the body, in the safe's own space; a door is placed with its origin
    /// here.
    /// </summary>
    public static readonly Vector3 SafeHinge = new(-0.4f, 0, 0.4f);

    /// <summary>Shut, from bronze to diamond.</summary>
    public static readonly Action<MeshBuilder>[] Safes = [.. Enumerable.Range(0, 5).Select(ShutSafe)];

    /// <summary>
    /// Indexed by the kind of safe, so a new kind needs an entry. It is read only when a builder
    /// runs, which is why it may stand below Safes.
    /// </summary>
    private static readonly string[] SafePaints = ["#8A4F3C", "#6C7AA6", "#A8691A", "#1F8F96", "#4F4FC8", "#3E8A4C", "#7A48C0", "#B02A44"];
    private static readonly Dictionary<string, Mesh> Made = [];

    /// <summary>
    /// Must stay below Safes, since static fields are set in the order of the text and some entries
    /// read Safes at once. Two names may share a builder, as safe and safe_silver do, yet each gets
    /// its own mesh in Made.
    /// </summary>
    private static readonly OrderedDictionary<string, Action<MeshBuilder>> Models = new()
    {
        ["smoke"] = Smoke,
        ["decoy"] = Decoy,
        ["jammer"] = Jammer,
        ["rocket"] = Rocket,
        ["chute"] = Chute,
        ["antidote"] = Antidote,
        ["can"] = Can,
        ["mine"] = Mine,
        ["thermal"] = Thermal,
        ["trap"] = Trap,
        ["ammoice"] = IceRound,
        ["ammoblast"] = m => Round(m, Red),
        ["ammopoison"] = m => Round(m, "#6FD13C"),
        ["ammotrace"] = m => Round(m, Steel),
        ["crate"] = m => Props.Crate(m, new(0, -0.4f, 0), 0, 0.8f),
        ["disguise"] = Bush,
        ["cask"] = m => m.Put(Disguises.Cask, new(0, -0.48f, 0), 0.77f, 0),
        ["bucket"] = m => m.Put(Disguises.Pail, new(0, -0.26f, 0), 1.5f, 0),
        ["heckler"] = m => m.Put(Balloons.Heckler, new(0, 0.07f, 0), 0.56f, 0),
        ["caltrops"] = m => m.Put(Traps.TackTin, new(0, -0.22f, 0), 0.72f, 0),
        ["oil"] = m => m.Put(Traps.PolishCan, new(0, -0.3f, 0), 0.8f, 0),
        ["gramophone"] = m => m.Put(Traps.Gramophone, new(0, -0.5f, 0), 0.86f, -30),
        ["musicbox"] = m => m.Put(Traps.MusicBox, new(0, -0.48f, 0), 1, 0),
        ["alarmclock"] = m => m.Put(Bombs.AlarmClock, Vector3.Zero, 1.6f, 0),
        ["pedometer"] = m => m.Put(Bombs.Pedometer, new(0, -0.18f, 0), 1.3f, 0),
        ["thumper"] = Thumper,
        ["eartrumpet"] = EarTrumpet,
        ["cloak"] = Cloak,
        ["medkit"] = Plasters,
        ["vest"] = Vest,
        ["tonic"] = Tonic,
        ["insoles"] = Insoles,
        ["grease"] = Grease,
        ["shrink"] = WashingMachine,
        ["heels"] = SpringHeel,
        ["handbell"] = Handbell,
        ["slipper"] = Slippers,
        ["magnifier"] = Magnifier,
        ["blower"] = FuseBlower,
        ["easel"] = Easel,
        ["spade"] = Mittens,
        ["spare_can"] = SpareCan,
        ["loudhailer"] = Loudhailer,
        ["thread"] = Thread,
        ["coffee"] = Coffee,
        ["flattery"] = Bouquet,
        ["sniffles"] = Tissues,
        ["cash"] = Cash,
        ["gold"] = Gold,
        ["cash_pile"] = m => Pile(m, Cash),
        ["gold_pile"] = m => Pile(m, Gold),
        ["token"] = Token,
        ["crown"] = m => m.Cushion(Icons.PartsOf("crown"), Colour.Hex(Yellow)),
        ["gift"] = Gift,
        ["prize"] = Prize,
        ["mail"] = Letter,
        ["safe"] = Safes[1],
        ["safe_bronze"] = Safes[0],
        ["safe_silver"] = Safes[1],
        ["safe_gold"] = Safes[2],
        ["safe_platinum"] = Safes[3],
        ["safe_diamond"] = Safes[4],
        ["safe_thief"] = Safes[ThiefSafe],
        ["safe_practice"] = ShutSafe(PracticeSafe),
        ["safe_daily"] = ShutSafe(DailySafe),
        ["safe_sniper"] = ShutSafe(SniperSafe),
    };

    static Things()
    {
        // Assigning by index replaces a model that has the same name, where Add would throw.
        foreach ((string icon, Action<MeshBuilder> model) in Packs.Concat(Mods))
            Models[icon] = model;
        World.ShuttingDown += Made.Clear;
    }

    public static IEnumerable<string> Names => Models.Keys;

    /// <summary>The name of the best picture for an icon of the tables.</summary>
    public static string SpriteOf(string icon) => Models.ContainsKey(icon) ? SpritePrefix + icon : icon;

    /// <summary>A sleeping object that shows the thing, mask, bag or rifle with this icon as it was built; none for any other name.</summary>
    public static SceneObject? Make(string? icon)
    {
        (Mesh? mesh, Material? material) = icon?.Split('_', 2) switch
        {
            ["mask", var look] when Wardrobe.Masks.ContainsKey(look) => (Wardrobe.Mask(look), Figures.MaskMaterial(look)),
            ["bag", var look] when Wardrobe.Bags.ContainsKey(look) => (Wardrobe.Bag(look), Figures.MaskMaterial("fox")),
            ["rifle", var look] when Wardrobe.Rifles.ContainsKey(look) => (Wardrobe.Rifle(look), Material.Figure),
            not null when Models.ContainsKey(icon) => (MeshOf(icon), null),
            _ => ((Mesh?)null, (Material?)null),
        };
        // No mesh means that icon was null or matched no case. Split stops at two parts, so the
        // look keeps any further underscores: mask_a_b looks up a_b. A name such as cash_pile
        // matches none of the three prefixes and goes on to Models.
        return mesh == null ? null : new SceneObject(icon!).Add(new MeshRenderer { Mesh = mesh, Material = material }).Object;
    }

    /// <summary>Builds a thing into a larger model.</summary>
    public static void Put(this MeshBuilder m, Action<MeshBuilder> thing, Vector3 middle, float size, float yaw)
    {
        // Frames nest, so thing draws around its own origin and needs to know nothing of its
        // place, even when it uses Put itself.
        using (m.At(middle, yaw, scale: size))
            thing(m);
    }

    /// <summary>A closed path around a circle, which <paramref name="place"/> lays into space.</summary>
    public static Vector3[] Ring(float radius, int steps, Func<float, float, Vector3> place) =>
        [
            .. Enumerable
                .Range(0, steps + 1)
                .Select(step => MathF.SinCos(MathF.Tau * step / steps))
                .Select(turn => place(turn.Cos * radius, turn.Sin * radius)),
        ];

    /// <summary>Has the menus show the solid things where the round shows flat icons.</summary>
    public static FE.SpriteBank Bank() =>
        new() { _sprites = [.. Names.Select(name => new FE.SpriteReference { Name = name, _resource = SpritePrefix + name })] };

    /// <summary>
    /// Goes through Names, so it covers Packs and Mods too. MeshOf is called inside the recipe, so
    /// a mesh is built only when that runs.
    /// </summary>
    [Recipes]
    private static void Register()
    {
        foreach (string name in Names)
        {
            Resources.Register(SpritePrefix + name, () =>
                Studio.Picture(name, MeshOf(name), null, Rotations.Euler(-11, 0, 0) * Rotations.Yaw(204))
            );
            // Exactly two parts are needed: gold_pile also gets a sprite under its plain name, the
            // same one as thing_gold_pile, while gold alone does not.
            if (name.Split('_') is ["safe" or "gold" or "cash", _])
                Resources.Register(name, () => Resources.Load<Sprite>(SpritePrefix + name)!);
        }
    }

    /// <summary>
    /// The name must be a key of Models, or the lookup inside throws; Make and Register pass only
    /// such names. Builds on the first call and again after Made was cleared.
    /// </summary>
    private static Mesh MeshOf(string name)
    {
        if (Made.GetValueOrDefault(name) == null)
        {
            Made[name] = MeshBuilder.Mesh(name, new Bounds(new(-0.8f), new(0.8f)), m =>
            {
                // Flips x for the whole model, so what a builder draws at +x lands at -x in the
                // mesh.
                using (m.With(Matrix4x4.CreateScale(-1, 1, 1)))
                    Models[name](m);
            });
        }

        return Made[name];
    }

    private static float Degrees(float radians) => float.RadiansToDegrees(radians);

    /// <summary>
    /// The frame at the hinge has no yaw, so the door is shut; a turn there would swing it open.
    /// </summary>
    private static Action<MeshBuilder> ShutSafe(int quality) =>
        m =>
        {
            SafeBody(m, quality);
            using (m.At(SafeHinge))
                SafeDoor(m, quality);
        };

    /// <summary>
    /// Two smaller copies stand in front and below, turned apart by 45 degrees in all, and a larger
    /// one behind and above.
    /// </summary>
    private static void Pile(MeshBuilder m, Action<MeshBuilder> thing)
    {
        m.Put(thing, new(-0.24f, -0.12f, 0.16f), 0.62f, 20);
        m.Put(thing, new(0.26f, -0.12f, 0.16f), 0.62f, -25);
        m.Put(thing, new(0, 0.16f, -0.12f), 0.7f, 0);
    }

    private static void Bush(MeshBuilder m)
    {
        m.Paint("#2F9A5A").LeafBall(Vector3.Zero, 0.45f, seed: 3, Colour.Hex("#8FE07A"));
        m.Peephole(new(0, 0.08f, 0.47f), 1.2f);
    }
}
