namespace Yorunami.Client;

/// <summary>A quest's ticket. Its stub is torn off when it is chosen, and is back when the list is seen again.</summary>
public sealed class Ticket : Component
{
    private const float Seconds = 0.2f, Way = 20, Degrees = 6;

    [Wired] public Transform stub = null!;

    private Tween? tearing;
    private Vector2 place;

    public void Tear()
    {
        tearing?.Kill();
        tearing = Tween.Number(this, 0, 1, Seconds, Show).Eased(Ease.OutBack);
    }

    protected override void OnCreated() => place = stub.AnchoredPosition;

    protected override void OnDisabled()
    {
        tearing?.Kill();
        Show(0);
    }

    private void Show(float share) =>
        (stub.AnchoredPosition, stub.LocalAngles) = (place - new Vector2(Way * share, 0), new Vector3(0, 0, Degrees * share));
}
