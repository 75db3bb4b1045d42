using Content.Effects;

namespace Content.Round;

/// <summary>Lets a level's piece be shot to pieces, and the cover behind it go with it.</summary>
internal static class BreakableCovers
{
    private const int Health = 90;

    /// <summary>The script sits beside the piece, since it outlives it, and has a view so that the piece falls on every peer.</summary>
    public static void Make(SceneObject piece, string debris, CoverPoint cover)
    {
        SceneObject wrecker = RoundSetup.Place(cover.Object.Parent!, $"Wrecker of {piece.Name}", piece.Position, piece.Rotation);
        SceneObject collapse = Collapse(piece, debris);
        collapse.Active = false;
        wrecker.AddChild(collapse);
        wrecker.Add<RoomView>();
        Scriptable script = wrecker.Add(
            new Scriptable
            {
                links = [piece, cover.Object, collapse],
                script = """
                Destruct: { Invoke self "Collapse" }
                Collapse: { SetActive Link 0 no  SetActive Link 1 no  SetActive Link 2 yes }
                """,
            }
        );
        piece.Layer = Layers.Scripted;
        piece.Add(new BreakableCover { health = Health, scripted = script });
    }

    /// <summary>It flies apart over its whole width, in the colour of what is left lying there and with the sound of what it was made of.</summary>
    private static SceneObject Collapse(SceneObject piece, string debris)
    {
        const int Cracks = 3;
        const float Rattle = 0.09f;
        BoxCollider[] boxes = [.. piece.GetAll<BoxCollider>()];
        Bounds shape = boxes.Aggregate(Bounds.Empty, (whole, box) => whole.Including(Bounds.Around(box.Center, box.Size)));
        Vector3 reach = new(shape.Extents.X, shape.Extents.Z, shape.Extents.Y);
        var colour = Colour.Hex(debris);
        var tint = new Tint(Colour.Lerp(colour, Colour.White, 0.3f), colour);

        var collapse = new SceneObject("Collapse");
        collapse.Bits(tint, 40, size: 0.3f, speed: 7, seconds: 1.3f).Up(75, shape.Centre.Y).Volume = reach;
        collapse.Puffs(tint.Faint(0.5f), 16, size: 1, speed: 3.5f, seconds: 1.1f).Up(85, shape.Centre.Y).Volume = reach;

        FoleySound? crack = GameController.assets.physicProperties.First(stuff => stuff.material == boxes[0].Material).impactFxFoley;
        SceneObject[] cracks = [.. Enumerable.Range(0, Cracks).Select(i => collapse.AddChild($"Crack {i}", shape.Centre))];
        foreach (SceneObject place in cracks)
        {
            place.Active = false;
            place.Add(new SpotEffect { foley = crack });
        }

        collapse.Add(new Enabler { entries = [.. cracks.Select((place, i) => new Enabler.Entry(i * Rattle, place, activate: true))] });
        return collapse;
    }
}
