namespace Yorunami.Client;

/// <summary>Who stands behind the counter: greets when shown, and is glad of a sale.</summary>
public sealed class Clerk : Component
{
    [Wired] public FigureStand stand = null!;
    [Wired] public SceneObject bubble = null!;
    [Wired] public Text words = null!;

    /// <summary>The path of the figure.</summary>
    public string figure = "";

    public string greeting = "", thanks = "";

    public void Thank()
    {
        if (!IsRunning) return;
        stand.Play(FigureStates.Win);
        Say(thanks);
    }

    protected override void OnEnabled()
    {
        stand.Show(MasterDataManage.All<MUnitStructureList>().FirstOrDefault(structure => structure.path == figure));
        Say(greeting);
    }

    private void Say(string line)
    {
        bubble.SetActive(false);
        words.Value = line;
        bubble.SetActive(true);
    }
}
