namespace Yorunami.Client;

/// <summary>The shopkeeper, who greets the player when the shop opens, and is pleased by each purchase.</summary>
public sealed class Clerk : Component
{
    [Wired] public FigureStand stand = null!;
    [Wired] public SceneObject bubble = null!;
    [Wired] public Text words = null!;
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
        // The bubble pops up again, since it is switched off and on.
        bubble.SetActive(false);
        words.Value = line;
        bubble.SetActive(true);
    }
}
