/*
 * Places the player's main unit and a drawn guest beside the ring of modes and keeps them moving.
 * ShowModel fills the two stands. BeginIdleActions starts the timer, whose first step makes both
 * attack and whose later steps let each perform an action drawn separately from the other's.
 */
namespace Yorunami.Client;

public sealed partial class BattleModelSelectedUI
{
    private const float FirstActionSeconds = 1, ActionSeconds = 5;

    private static readonly IReadOnlyList<string> ActionNameList = [FigureStates.Magic, FigureStates.Skill, FigureStates.Win];

    [Wired] public ModeStand leftStand = null!, rightStand = null!;
    [Wired] public UITimer timer = null!;

    private void ShowModel()
    {
        // Without a main unit both stands stay as they are, since the guest is chosen by
        // comparison with it.
        if (Store.GetUserUnitData(DataManage.Player.mainUnitId)?.mUnitData is not { } main) return;
        rightStand.Show(main);

        var guests = DataManage.Parameters.showUnitIds;
        if (DrawGuest(guests, main) is { } guest) leftStand.Show(guest);
        else Log.Warning("没有展示魔灵:" + guests); // None of these ids belongs to a unit.
    }

    // Another form of the main unit is a guest only if the list has nobody else.
    private static MUnit? DrawGuest(string ids, MUnit main)
    {
        List<MUnit> known = [.. ids.Split(',').Select(id => MasterDataManage.GetMasterData<MUnit>(id.ToInt())).OfType<MUnit>()];
        if (known.Count == 0) return null;

        // If the main unit has category 7 and the guests have 7, 7 and 9, only the last can be
        // drawn. If all have 7, any of them can.
        var others = known.FindAll(guest => guest.mUnitCategoryId != main.mUnitCategoryId);
        return Chance.Pick(others.Count > 0 ? others : known);
    }

    private void BeginIdleActions()
    {
        timer.step = FirstActionSeconds;
        timer.StepEvent = FristPlayModelAnimationEvent;
        timer.RePlay();
    }

    private void FristPlayModelAnimationEvent()
    {
        // The first step swaps in the longer interval and the other handler, so the common attack
        // comes only once after each RePlay.
        timer.step = ActionSeconds;
        timer.StepEvent = PlayModelAnimationEvent;
        leftStand.Perform(FigureStates.Attack);
        rightStand.Perform(FigureStates.Attack);
    }

    private void PlayModelAnimationEvent()
    {
        leftStand.Perform(Chance.Pick(ActionNameList));
        rightStand.Perform(Chance.Pick(ActionNameList));
    }
}
