namespace Yorunami.Client;

/// <summary>
/// The heroes on the title screen, which are this object's children. They hop up one by one from behind the radio, and then cheer
/// in turn.
/// </summary>
public sealed class TitleBand : Component
{
    private const float SecondsBetweenHops = 0.06f, HopSeconds = 0.45f;
    private const float HiddenBelow = 340;
    private const float SecondsBetweenCheers = 0.7f, SecondsUntilCheeringInTurn = 3 * SecondsBetweenCheers;

    private List<Figure> heroes = [];
    private int nextToCheer;

    public void Enter()
    {
        // In the order of the template, in which they later cheer. They hop up from left to right.
        heroes = [.. Owner.GetAllInTree<Figure>()];
        foreach (var (index, hero) in heroes.OrderBy(hero => hero.Transform.LocalPosition.X).Index())
        {
            // A hero's figure is one unit high, so its scale is also its height.
            hero.Prepare(hero.Transform.LocalScale.Y);
            hero.Transform.TweenLocalY(hero.Transform.LocalPosition.Y - HiddenBelow, HopSeconds).From()
                .Eased(Ease.OutBack).Delayed(index * SecondsBetweenHops).OnComplete(() => Cheer(hero));
        }

        Delay(CheerNext, SecondsUntilCheeringInTurn);
    }

    public void CheerTogether() => heroes.ForEach(Cheer);

    private void CheerNext()
    {
        var hero = heroes[nextToCheer];
        nextToCheer = (nextToCheer + 1) % heroes.Count;
        if (hero.Animator.IsResting) Cheer(hero);
        Delay(CheerNext, SecondsBetweenCheers);
    }

    private static void Cheer(Figure hero) => hero.Animator.Play(FigureStates.Win);
}
