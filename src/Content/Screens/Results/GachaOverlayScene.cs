using FE;

namespace Content.Screens;

/// <summary>Stands in: the show of a safe's opening, its two cases and the thief who reacts to it. Nothing of them is seen.</summary>
internal static class GachaOverlayScene
{
    [Scene(Director.GachaPresentationScene)]
    private static void Build(Scene scene) => scene.Add("Safe show").Add<GachaOverlay>();

    [BankPiece]
    private static void AddCases(Bank bank)
    {
        Director director = bank.Director;
        director._vaultThief = bank.World.AddChild("Vault thief").Add<VaultThief>();
        director._gachaBriefcase = bank.World.AddChild("Case").Add<GachaBriefcase>();
        director._premiumGachaCase = bank.World.AddChild("Premium case").Add<GachaBriefcase>();
    }
}
