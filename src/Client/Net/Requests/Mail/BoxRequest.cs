namespace Yorunami.Client;

/// <summary>A request to receive something from the present box.</summary>
public abstract class BoxRequest : ServiceAPI
{
    protected static DataManage Store => DataManage.GetInstance();

    protected override void Refuse()
    {
        // Most likely the entry has expired while the present box was open.
        GameView.TryGetView<PresentBox>()?.RefreshLists();
        base.Refuse();
    }
}
