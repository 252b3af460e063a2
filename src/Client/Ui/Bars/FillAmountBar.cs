namespace Yorunami.Client;

/// <summary>A bar that is set directly, by its fill or its width, with a percentage beside it.</summary>
public class FillAmountBar : Component
{
    [Wired] public Image imageBar = null!;
    [Wired] public Text progressText = null!;
    public float maxWidth = 172;

    public void SetValue(float value, bool changeWidth = false)
    {
        value = Math.Min(value, 1);
        if (changeWidth) imageBar.Transform.Width = value * maxWidth;
        else imageBar.Fill = value;
        progressText.Value = $"{MathF.Ceiling(value * 1000) / 10:0.#}%";
    }
}
