namespace Yorunami.Client;

/// <summary>
/// The heroes on the title screen, which are this object's children. They hop up one by one from behind the radio, and then cheer
/// in turn.
/// </summary>
public sealed class TitleBand : Component
{
    // The seconds between the hops of two heroes, and those that a hop takes.
    private const float HopApart = 0.06f, HopSeconds = 0.45f;

    // How far below its place a hero starts to hop.
    private const float HiddenBelow = 340;

    // The seconds between two cheers.
    private const float CheerApart = 0.7f;

    private List<Figure> heroes = [];

    // The index of the hero who cheers next.
    private int turn;

    public void Enter()
    {
        heroes = [.. Owner.GetAllInTree<Figure>()];
        foreach (var (index, hero) in heroes.OrderBy(hero => hero.Transform.LocalPosition.X).Index())
        {
            // A hero's figure is one unit high, so its scale is also its height.
            hero.Prepare(hero.Transform.LocalScale.Y);
            hero.Transform.TweenLocalY(hero.Transform.LocalPosition.Y - HiddenBelow, HopSeconds).From()
                .Eased(Ease.OutBack).Delayed(index * HopApart).OnComplete(() => Cheer(hero));
        }

        // Each hero cheers once after its hop. A moment later they begin to cheer in turn.
        Delay(CheerNext, 3 * CheerApart);
    }

    public void CheerTogether() => heroes.ForEach(Cheer);

    private void CheerNext()
    {
        var hero = heroes[turn];
        turn = (turn + 1) % heroes.Count;
        if (hero.Animator.IsResting) Cheer(hero);
        Delay(CheerNext, CheerApart);
    }

    private static void Cheer(Figure hero) => hero.Animator.Play(FigureStates.Win);
}
