namespace Yorunami.Client;

/// <summary>The square's clock. Its yellow is what is left of the day.</summary>
public sealed class ChimeClock : Component
{
    [Wired] public Transform hourHand = null!, minuteHand = null!;
    [Wired] public Image restOfDay = null!;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var time = GlobalManager.GetInstance().NowDateTime;
        var hours = time.Hour + time.Minute / 60f;
        hourHand.LocalAngles = new Vector3(0, 0, -30 * hours);
        minuteHand.LocalAngles = new Vector3(0, 0, -6 * time.Minute);
        restOfDay.Fill = (24 - hours) / 12;
    }
}
