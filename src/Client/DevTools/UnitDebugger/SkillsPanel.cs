namespace Yorunami.Client;

/// <summary>Offers the unit debugger every active skill: from a list, or by its id.</summary>
public sealed class SkillsPanel : Component
{
    [Wired] public GameButton skillItemBtn = null!;
    [Wired] public ScrollArea skillsparent = null!;
    [Wired] public InputField skillInputField = null!;
    public UnitDebugPanel? unitDebugPanel;

    private List<MActiveSkill> mActiveSkillList = [];
    private List<(Camera Camera, int Layers)> covered = [];

    private RowList<(int Place, MActiveSkill Skill), GameButton> Choices => field ??= new(
        skillsparent.Content!.Owner, MakeChoice, entry => entry.Place,
        (choice, entry) => (choice.Owner.Name, choice.Text) = ($"{entry.Place}", $"{entry.Skill.id}_{entry.Skill.name}"));

    public void ShowSkills()
    {
        mActiveSkillList = MasterDataManage.GetMasterDataList<MActiveSkill>() ?? [];
        Choices.Show(mActiveSkillList.Index());
    }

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

    /// <summary>Buffs are not offered.</summary>
    public void ShowBuffs() { }

    // The panel hides the whole battle, so its figures needn't be drawn.
    protected override void OnEnabled()
    {
        covered = [.. Camera.All.Select(camera => (camera, camera.Layers))];
        covered.ForEach(each => each.Camera.Layers = 0);
    }

    protected override void OnDisabled() => covered.ForEach(each => each.Camera.Layers = each.Layers);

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
