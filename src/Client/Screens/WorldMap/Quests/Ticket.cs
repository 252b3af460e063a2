namespace Yorunami.Client;

/// <summary>
/// The ticket of a quest. When the quest is chosen, the ticket's stub is torn off. It is back when the list is shown again.
/// </summary>
public sealed class Ticket : Component
{
    private const float TearSeconds = 0.2f, TearDistance = 20, TearDegrees = 6;

    [Wired] public Transform stub = null!;

    private Tween? tearing;
    private Vector2 place;

    public void Tear()
    {
        tearing?.Kill();
        tearing = Tween.Number(this, 0, 1, TearSeconds, Show).Eased(Ease.OutBack);
    }

    protected override void OnCreated() => place = stub.AnchoredPosition;

    protected override void OnDisabled()
    {
        tearing?.Kill();
        Show(0);
    }

    private void Show(float share)
    {
        stub.AnchoredPosition = place - new Vector2(TearDistance * share, 0);
        stub.LocalAngles = new Vector3(0, 0, TearDegrees * share);
    }
}
