namespace Yorunami.Client;

internal static class UnitItemTypeFacts
{
    extension(UnitItemType type)
    {
        public bool TakesTaps => type is not (UnitItemType.NoOperation or UnitItemType.NoOperationAndNoShow);

        /// <summary>Whether holding the icon down opens the popup with the unit's facts.</summary>
        public bool OpensPopup => type is not (UnitItemType.NoOperationAndNoShow
            or UnitItemType.UnitIndexItem
            or UnitItemType.UnitList);

        public bool ShowsLevel => type is not (UnitItemType.NoOperationAndNoShow or UnitItemType.UnitIndexItem);

        /// <summary>Whether the icon gets grey when the player chooses its unit, which is then shown above the list.</summary>
        public bool GreysChosen => type is UnitItemType.UnitTeam
            or UnitItemType.BeforeBattleList
            or UnitItemType.UnitComposeList;

        public UnitMark ChosenMark => type switch
        {
            UnitItemType.UnitEvolutionList or UnitItemType.UnitAwakeList or UnitItemType.UnitComposeList => UnitMark.Main,
            _ => UnitMark.Chosen,
        };
    }
}
