namespace Yorunami.Client;

[Unused("The stage has its figures at hand; only who looks on from outside asks for one")]
public static class DrawnUnit
{
    extension(BattleHeroBase view)
    {
        /// <summary>None in a battle that isn't drawn.</summary>
        public Unit3DModel? unit3DModel => view.Owner.GetInTree<Unit3DModel>(includeInactive: true);
    }
}
