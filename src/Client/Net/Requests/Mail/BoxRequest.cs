namespace Yorunami.Client;

/// <summary>Takes something out of the present box.</summary>
public abstract class BoxRequest : ServiceAPI
{
    protected static DataManage Store => DataManage.GetInstance();

    // Most likely the entry has lapsed while the box was open.
    protected override void Refuse()
    {
        GameView.TryGetView<PresentBox>()?.RefreshLists();
        base.Refuse();
    }
}
