namespace Heist;

/// <summary>Shows one row of a table of players.</summary>
internal interface IRankingWidget
{
    SceneObject Object { get; }

    void Show(int position, int score, int effortIndex, PlayerPublicProfile user, bool me, CachedClan? clan);

    void InitFake(string name, int position, int score, int effortIndex);
}
