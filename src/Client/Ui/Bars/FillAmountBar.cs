namespace Yorunami.Client;

/// <summary>A progress bar with the percentage beside it. It jumps to each new value.</summary>
public class FillAmountBar : Component
{
    [Wired] public Image imageBar = null!;
    [Wired] public Text progressText = null!;
    public float maxWidth = 172;

    /// <param name="value">From 0 to 1.</param>
    public void SetValue(float value, bool changeWidth = false)
    {
        value = Math.Min(value, 1);
        if (changeWidth) imageBar.Transform.Width = value * maxWidth;
        else imageBar.Fill = value;
        progressText.Value = $"{MathF.Ceiling(value * 1000) / 10:0.#}%";
    }
}
