namespace Yorunami.Client;

/// <summary>Lets one choose an active skill for the unit in the unit debugger, either from a list or by typing its id.</summary>
public sealed class SkillsPanel : Component
{
    [Wired] public GameButton skillItemBtn = null!;
    [Wired] public ScrollArea skillsparent = null!;
    [Wired] public InputField skillInputField = null!;
    public UnitDebugPanel? unitDebugPanel;

    private List<MActiveSkill> mActiveSkillList = [];
    private List<(Camera Camera, int Layers)> covered = [];

    private RowList<(int Place, MActiveSkill Skill), GameButton> Choices =>
        field ??= new(skillsparent.Content!.Owner, MakeChoice, entry => entry.Place, ShowChoice);

    public void ShowSkills()
    {
        mActiveSkillList = MasterDataManage.GetMasterDataList<MActiveSkill>() ?? [];
        Choices.Show(mActiveSkillList.Index());
    }

    /// <param name="choice">A button whose object is named after the skill's place in the list.</param>
    public void SelectSkill(GameButton choice) => Give(mActiveSkillList[int.Parse(choice.Owner.Name)]);

    public void AddSkill()
    {
        var id = skillInputField.Text.TypedInt() ?? 0;
        if (mActiveSkillList.Find(skill => skill.id == id) is { } typed) Give(typed);
    }

    public void OnClose()
    {
        Choices.Show([]);
        Owner.SetActive(false);
    }

    /// <summary>Does nothing, because buffs can't be added.</summary>
    public void ShowBuffs() { }

    protected override void OnEnabled()
    {
        // The panel covers the whole battle, so nothing behind it has to be drawn. The panel itself needs no camera.
        covered = [.. Camera.All.Select(camera => (camera, camera.Layers))];
        covered.ForEach(each => each.Camera.Layers = 0);
    }

    protected override void OnDisabled() => covered.ForEach(each => each.Camera.Layers = each.Layers);

    private static void ShowChoice(GameButton choice, (int Place, MActiveSkill Skill) entry)
    {
        choice.Owner.Name = $"{entry.Place}";
        choice.Text = $"{entry.Skill.id}_{entry.Skill.name}";
    }

    private GameButton MakeChoice(SceneObject list)
    {
        var choice = skillItemBtn.CopyTo(list);
        choice.Clicked.Add(() => SelectSkill(choice));
        return choice;
    }

    private void Give(MActiveSkill skill)
    {
        unitDebugPanel?.AddSkills(skill);
        OnClose();
    }
}
