namespace Stage;

/// <summary>Settles the sizes and places of a subtree.</summary>
internal static class LayoutPass
{
    /// <summary>A wrapped text learns its width in one round and tells its height in the next.</summary>
    private const int MostRounds = 4;

    public static void Run(SceneObject root, bool afresh)
    {
        for (int round = 0; round < MostRounds && Visit(root, afresh && round == 0); round++) { }
    }

    private static bool Visit(SceneObject item, bool afresh)
    {
        bool changed = false;
        Element? element = item.Get<Element>();
        if (element != null)
        {
            if (afresh)
                element.MarkForLayout();

            Fitter? fitter = item.Get<Fitter>();
            changed = fitter != null && fitter.Enabled && fitter.Fit();
            element.Follow();
            Layout? layout = item.Get<Layout>();
            changed |= layout != null && layout.Enabled && layout.Apply();
            element.ReportSize();
        }

        ListView<SceneObject> children = item.Children;
        for (int i = 0; i < children.Count; i++)
            changed |= children[i].Active && Visit(children[i], afresh);

        return changed;
    }
}
