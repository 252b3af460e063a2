namespace Yorunami.Client;

public static class DrawnUnit
{
    extension(BattleHeroBase view)
    {
        /// <summary>None in a battle that isn't drawn.</summary>
        public Unit3DModel? unit3DModel => view.Owner.GetInTree<Unit3DModel>(includeInactive: true);
    }
}
