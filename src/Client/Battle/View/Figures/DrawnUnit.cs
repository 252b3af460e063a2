namespace Yorunami.Client;

[Unused("The stage keeps the figures itself, and nothing else needs one")]
public static class DrawnUnit
{
    extension(BattleHeroBase view)
    {
        /// <summary>The unit's model on the stage, or null in a battle without a picture.</summary>
        public Unit3DModel? unit3DModel => view.Owner.GetInTree<Unit3DModel>(includeInactive: true);
    }
}
