namespace Yorunami.Client;

/// <summary>The heroes of the title, its children: they hop up from behind the radio one by one, then cheer in turn.</summary>
public sealed class TitleBand : Component
{
    private const float HopApart = 0.06f, HopSeconds = 0.45f, HiddenBelow = 340, CheerApart = 0.7f;

    private List<Figure> heroes = [];
    private int turn;

    public void Enter()
    {
        heroes = [.. Owner.GetAllInTree<Figure>()];
        foreach (var (index, hero) in heroes.OrderBy(hero => hero.Transform.LocalPosition.X).Index())
        {
            hero.Prepare(hero.Transform.LocalScale.Y);
            hero.Transform.TweenLocalY(hero.Transform.LocalPosition.Y - HiddenBelow, HopSeconds).From()
                .Eased(Ease.OutBack).Delayed(index * HopApart).OnComplete(() => Cheer(hero));
        }
        Delay(CheerNext, 3 * CheerApart);
    }

    public void CheerTogether() => heroes.ForEach(Cheer);

    private void CheerNext()
    {
        if (heroes[turn++ % heroes.Count] is { Animator.IsResting: true } hero) Cheer(hero);
        Delay(CheerNext, CheerApart);
    }

    private static void Cheer(Figure hero) => hero.Animator.Play(FigureStates.Win);
}
