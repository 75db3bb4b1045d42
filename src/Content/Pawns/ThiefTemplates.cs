/*
 * Registers one builder for each avatar in Cast, under "Thief_" and the avatar's name. Build takes
 * the figure of that name and puts the components on it in the order in which they refer to each
 * other: the shadow before the thief, the thief before its detonator. GiveVoice then fills in the
 * sounds, and at the end each of the figure's colliders is tied to the thief.
 */
using Content.Characters;
using static Content.Foley;

namespace Content.Pawns;

/// <summary>The thieves of the avatars: one body with the game's components on it, and a voice each.</summary>
internal static class ThiefTemplates
{
    /// <summary>Multiplies the speeds of the thief table. Bots dodge only when it is above 1.</summary>
    private const float Pace = 1.1f;

    /// <summary>
    /// Six avatars share four voices: Moss speaks as Brook does, and Plum as Dusk. A new row is
    /// enough to register another thief, if Figures.Thief knows its name.
    /// </summary>
    private static readonly (string Avatar, string Voice)[] Cast =
    [
        ("Ember", "ember"),
        ("Brook", "brook"),
        ("Marigold", "marigold"),
        ("Dusk", "dusk"),
        ("Moss", "brook"),
        ("Plum", "dusk"),
    ];

    [Recipes]
    private static void Register()
    {
        foreach ((string avatar, string voice) in Cast)
            Resources.Register("Thief_" + avatar, () => Build("Thief_" + avatar, voice));
    }

    /// <summary>
    /// The navigation agent is added disabled, so it does not steer the body until something
    /// enables it.
    /// </summary>
    private static SceneObject Build(string name, string voice)
    {
        Figure figure = Figures.Thief(name);
        SceneObject body = figure.Object;
        body.Add<RoomView>();
        body.Add(
            new NavAgent
            {
                Enabled = false,
                Speed = Pace,
                Radius = 0.3f,
                StoppingDistance = 0.45f,
            }
        );
        // Made before the thief, because the Visibility on the skin takes this shadow and controls
        // it.
        BlobShadow shadow = body.Add(new BlobShadow { type = BlobShadowType.Thief, target = figure.Hips });

        // The dodges get equal weights of 1, one for each that ThiefMachine counts, so the list
        // keeps its length in step with that count.
        Thief thief = body.Add(
            new Thief
            {
                visibility = figure.Skin.Object.Add(new Visibility { shadow = shadow, controlShadow = true }),
                characterRenderer = figure.Skin,
                bagAttachmentBone = figure.Back,
                damageBone = body.AddChild("Damage", new Vector3(0, 1.3f, 0)),
                referenceBone = figure.Reference,
                hipBone = figure.Hips,
                headBone = figure.Head,
                deathAnimCount = ThiefMachine.Deaths,
                dodgeRandom = new WeightedDecayRandom { weights = [.. Enumerable.Repeat(1f, ThiefMachine.Dodges)] },
                potionPrepTime = 1.4f,
                disguisePrepTime = 1.2f,
                buttonPrepTime = 1.2f,
                throwPrepTime = 1.5f,
            }
        );
        // The thief and the detonator point at each other, so this link can only be made once the
        // thief exists.
        thief.detonator = body.Add(
            new BombDetonator
            {
                thief = thief,
                target = figure.Chest,
                defuseFxTemplate = Resources.Load<SceneObject>("Defused"),
            }
        );
        GiveVoice(thief, voice);

        foreach (Collider collider in figure.Colliders)
        {
            collider.Object.Add(new Collidable { parentEffector = thief });
            // A collider counts as upper body if its object lies within the chest's branch of the
            // skeleton; one that hangs from the hips by another branch does not.
            thief.colliders.Add(new Thief.CollidingPart(collider, upperBody: collider.Object.IsWithin(figure.Chest)));
        }
        return body;
    }

    private static void GiveVoice(Thief thief, string voice)
    {
        thief.escapeFoley = Spoken("cheer", voice);
        thief.prepGadgetFoley = Named("gear");
        // The ! marks pass each sound on unchecked, so AnyOf receives a null if Spoken finds none.
        thief.tauntFoley = AnyOf(Spoken("tease", voice)!, Spoken("laugh", voice)!, Spoken("call", voice)!);
        thief.deathGruntFoley = Spoken("caught-cry", voice);
        thief.bulletDamageGruntFoley = thief.explosionDamageGruntFoley = Spoken("hurt", voice);
        thief.poisonDamageGruntFoley = Spoken("grunt", voice);
        thief.diseaseDamageGruntFoley = Spoken("pant", voice);
    }
}
