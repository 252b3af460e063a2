namespace Yorunami.Client;

internal static class UnitItemTypeFacts
{
    extension(UnitItemType type)
    {
        public bool TakesTaps => type is not (UnitItemType.NoOperation or UnitItemType.NoOperationAndNoShow);

        public bool OpensPopup => type.ShowsLevel && type != UnitItemType.UnitList;

        public bool ShowsLevel => type is not (UnitItemType.NoOperationAndNoShow or UnitItemType.UnitIndexItem);

        /// <summary>Whoever is taken from the list has gone to a place above it, and leaves a grey icon.</summary>
        public bool GreysTheTaken => type is UnitItemType.UnitTeam or UnitItemType.BeforeBattleList or UnitItemType.UnitComposeList;

        /// <summary>The mark of the one unit, or of the several, that the list's screen is about.</summary>
        public UnitMark ChosenMark => type switch
        {
            UnitItemType.UnitEvolutionList or UnitItemType.UnitAwakeList or UnitItemType.UnitComposeList => UnitMark.Main,
            _ => UnitMark.Chosen,
        };
    }
}
