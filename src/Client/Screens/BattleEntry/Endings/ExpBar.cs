namespace Yorunami.Client;

internal static class ExpBar
{
    private const float Seconds = 0.4f;

    /// <summary>Fills a bar up to the experience held within the present level. After a rise it first runs full once.</summary>
    public static void Fill(Image bar, float held, float span, int gained, bool hasRisen, Action rose)
    {
        bar.Fill = Math.Max(held - gained, 0) / span;
        if (!hasRisen)
        {
            bar.TweenFill(held / span, Seconds);
            return;
        }

        bar.TweenFill(1, Seconds).OnComplete(() =>
        {
            rose();
            bar.Fill = 0;
            bar.TweenFill(held / span, Seconds);
        });
    }
}
