namespace Yorunami.Client;

/// <summary>An enemy that waits in the quest, with its name and element at its feet.</summary>
public sealed class EnemyPreview : Component
{
    private const float Height = 160, ChiefHeight = 215, Widest = 170, ChiefWidest = 230;

    [Wired] public FigureStand stand = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text nameTxt = null!;

    public void Show(MEnemy enemy, bool isChief)
    {
        stand.Show(null);
        (stand.Height, stand.Widest) = isChief ? (ChiefHeight, ChiefWidest) : (Height, Widest);
        stand.Show(enemy.structureData);
        element.Show((EElementalType)enemy.mElementalId);
        nameTxt.Value = enemy.name;
    }
}
