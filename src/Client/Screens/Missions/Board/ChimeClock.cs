namespace Yorunami.Client;

/// <summary>The clock on the mission screen. Besides the time, it shows how much of the day is left.</summary>
public sealed class ChimeClock : Component
{
    [Wired] public Transform hourHand = null!, minuteHand = null!;

    /// <summary>
    /// A yellow disc, whose visible part stands for the hours until midnight. Before noon, it is a full circle.
    /// </summary>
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
