namespace Yorunami.Client;

[Unused("Every bar has a template of its own")]
public class Hpbar : Component
{
    [Wired] public Image image = null!;

    /// <summary>The share of HP that the bar shows, from 0 to 1.</summary>
    public float hpValue { get => image.Fill; set => image.Fill = value; }
}
