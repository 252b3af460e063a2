namespace Yorunami.Client;

public sealed class EnemyPreview : Component
{
    private const float Height = 160, ChiefHeight = 215, Widest = 170, ChiefWidest = 230;

    [Wired] public FigureStand stand = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text nameTxt = null!;

    public void Show(MEnemy enemy, bool isChief)
    {
        // Emptied first, so that the figure is made anew in the new size.
        stand.Show(null);
        stand.Height = isChief ? ChiefHeight : Height;
        stand.Widest = isChief ? ChiefWidest : Widest;
        stand.Show(enemy.structureData);
        element.Show((EElementalType)enemy.mElementalId);
        nameTxt.Value = enemy.name;
    }
}
