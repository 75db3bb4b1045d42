/*
 * Turns the figure tables into recipes, and recipes into meshes and materials that are made on
 * demand and kept. The tables are read when first asked for; the public makers then go through
 * Once, which looks in Made by name and calls the maker only for what is missing. The first
 * request made with a graphics device also starts a background thread, which fetches the castings
 * of all masks and bags into the cache folder. When the world shuts down the kept assets are
 * forgotten, but the recipes stay.
 */
namespace Content.Characters;

/// <summary>The figures' tables, and the meshes and materials made from them. Those are shared for as long as the world lives.</summary>
internal static class Wardrobe
{
    public const string BareHead = "plain";

    private const float BagFilling = 0.75f;

    private static readonly TimeSpan StockingDelay = TimeSpan.FromSeconds(6);
    /// <summary>
    /// Keys begin with the kind, as in "mask fox" and "bag fox", so that equal looks of different
    /// kinds do not collide.
    /// </summary>
    private static readonly Dictionary<string, Asset> Made = [];
    /// <summary>
    /// Leads from a mask's mesh back to its recipe. It is cleared together with Made, since its
    /// keys are meshes kept there.
    /// </summary>
    private static readonly Dictionary<Mesh, MaskRecipe> MaskOfMesh = [];
    /// <summary>
    /// Stays set once the thread has been started, even after a shutdown, so the stocking happens
    /// once in a process.
    /// </summary>
    private static Thread? stocking;

    static Wardrobe() =>
        World.ShuttingDown += () =>
        {
            Made.Clear();
            MaskOfMesh.Clear();
        };

    /// <summary>
    /// A table that fails to read leaves the field null, so the next access reads it again and
    /// throws again.
    /// </summary>
    public static OrderedDictionary<string, MaskRecipe> Masks => field ??= Read("masks.txt", words => new MaskRecipe(words));

    public static OrderedDictionary<string, PieceRecipe> Bags => field ??= Read("bags.txt", words => new PieceRecipe(words, Bone.Sack));

    public static OrderedDictionary<string, PieceRecipe> Heads => field ??= Read("heads.txt", words => new PieceRecipe(words, Bone.Head));

    public static OrderedDictionary<string, RifleRecipe> Rifles => field ??= Read("rifles.txt", words => new RifleRecipe(words));

    /// <summary>Up to the scarf, for under a mask.</summary>
    public static Mesh ThiefBody => Once("thief", name => Casting.ToMesh(name, Thief));

    /// <summary>
    /// Body and bare head are cast into one mesh. The mask table must therefore hold a row named as
    /// BareHead says, or the lookup throws.
    /// </summary>
    public static Mesh UnmaskedThief => Once("unmasked thief", name => Casting.ToMesh(name, [Thief, .. MaskCastings(Masks[BareHead])]));

    private static Casting Thief => new("thief", "", Rig.Thief, 0.44f, ThiefModel.Sculpt);

    public static Mesh Mask(string look) => Once($"mask {look}", name =>
        {
            var mesh = Casting.ToMesh(name, MaskCastings(Masks[look]));
            // Noted inside the maker, so it is done once for each mesh made and not at every
            // request.
            MaskOfMesh[mesh] = Masks[look];
            return mesh;
        });

    /// <summary>The model of a bag or rifle has the name of its icon, without the kind.</summary>
    public static string LookOf(Gear gear) => gear.icon[(gear.icon.IndexOf('_') + 1)..];

    /// <summary>
    /// Null comes back for no mask and also for a mesh that Mask did not make, such as
    /// UnmaskedThief.
    /// </summary>
    public static MaskRecipe? RecipeOf(Mesh? mask) => mask == null ? null : MaskOfMesh.GetValueOrDefault(mask);

    public static Mesh Bag(string look) => Once($"bag {look}", name => Casting.ToMesh(name, BagCasting(Bags[look])));

    public static Mesh Tall(string look) =>
        Once($"tall {look}", name =>
            Casting.ToMesh(name, new Casting("coat", "", Rig.Tall, 0.65f, TallModel.SculptBody), HeadCasting(Heads[look]))
        );

    public static Mesh TallHead(string look) => Once($"head {look}", name => Casting.ToMesh(name, HeadCasting(Heads[look])));

    public static Mesh Rifle(string look) =>
        Once($"rifle {look}", name =>
            MeshBuilder.Mesh(name, new Bounds(new Vector3(-0.1f, -0.2f, -0.5f), new Vector3(0.1f, 0.2f, 1.3f)), Rifles[look].Build)
        );

    /// <summary>
    /// The text of the dyes is the key, so dyes that print alike share one material.
    /// </summary>
    public static Material Dyed(Dyes dyes) => Once(dyes.ToString(), _ => dyes.ToMaterial());

    private static Casting[] MaskCastings(MaskRecipe mask) =>
        [
            new($"hood-{mask.Name}", mask.Text, Rig.Thief, 0.2f, mask.SculptHood),
            new($"face-{mask.Name}", mask.Text, Rig.Thief, 0.22f, mask.SculptFace, Bone.Loose),
        ];

    private static Casting BagCasting(PieceRecipe bag) =>
        new($"bag-{bag.Name}", bag.Text, Rig.Thief, 0.14f, sculpture => bag.Sculpt(sculpture, BagFilling));

    /// <summary>
    /// A head whose row has a bar, and so more than one section, is sculpted from its recipe. One
    /// without a bar gets the warden's head.
    /// </summary>
    private static Casting HeadCasting(PieceRecipe head) =>
        new(
            $"head-{head.Name}",
            head.Text,
            Rig.Tall,
            0.4f,
            head.Text.Contains('|') ? sculpture => head.Sculpt(sculpture) : TallModel.SculptWarden
        );

    /// <summary>
    /// The name must stand for one type only, because the kept asset is cast to T on the way out.
    /// </summary>
    private static T Once<T>(string name, Func<string, T> make)
        where T : Asset
    {
        if (Made.GetValueOrDefault(name) == null)
            Made[name] = make(name);
        // Checked after the wanted asset is made, so the caller's own need comes first. Without a
        // graphics device no thread is started.
        if (Graphics.HasDevice && stocking == null)
            StockUp();
        return (T)Made[name];
    }

    /// <summary>Bots wear whatever they like. One quiet thread fills the cache, so that only the very first round waits for a sculptor.</summary>
    private static void StockUp()
    {
        // The list and the folder are settled before the thread starts, so the lazily read tables
        // are filled on the caller's thread.
        Casting[] castings = [.. Masks.Values.SelectMany(MaskCastings), .. Bags.Values.Select(BagCasting)];
        string folder = Folders.Cache;
        // Being a background thread, it does not keep the process alive when the game is closed in
        // the middle of its work.
        stocking = new Thread(() =>
        {
            Thread.Sleep(StockingDelay);
            foreach (Casting casting in castings)
                casting.Fetch(folder);
        });
        (stocking.IsBackground, stocking.Priority) = (true, ThreadPriority.Lowest);
        stocking.Start();
    }

    private static OrderedDictionary<string, T> Read<T>(string table, Func<Words, T> read)
    {
        var recipes = new OrderedDictionary<string, T>();
        foreach (Words words in Words.OfTable(table))
        {
            // The key is peeked before read moves on through the row. If the name is taken, a
            // fresh reader puts the fault at column 1, where the name stands.
            if (!recipes.TryAdd(words.Peek(), read(words)))
                throw words.FromStart().Fault("this name stands above already");
        }
        return recipes;
    }
}
