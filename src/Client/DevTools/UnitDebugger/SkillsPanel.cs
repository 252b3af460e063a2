namespace Yorunami.Client;

/// <summary>Offers the unit debugger every active skill: from a list, or by its id.</summary>
public sealed class SkillsPanel : Component
{
    [Wired] public GameButton skillItemBtn = null!;
    [Wired] public GameScrollRect skillsparent = null!;
    [Wired] public InputField skillInputField = null!;
    public UnitDebugPanel? unitDebugPanel;

    private List<MActiveSkill> mActiveSkillList = [];
    private List<(Camera Camera, int Layers)> covered = [];

    public void ShowSkills()
    {
        mActiveSkillList = MasterDataManage.GetMasterDataList<MActiveSkill>() ?? [];
        foreach (var (index, skill) in mActiveSkillList.Index())
        {
            var choice = skillItemBtn.Owner.Copy(skillsparent.contentBackup).Get<GameButton>()!;
            skillsparent.Add(choice.Transform);
            (choice.Owner.Name, choice.Text) = ($"{index}", $"{skill.id}_{skill.name}");
            choice.Clicked.Add(() => SelectSkill(choice));
        }
        skillsparent.AddItemCompleteEvent();
    }

    public void SelectSkill(GameButton choice) => Give(mActiveSkillList[int.Parse(choice.Owner.Name)]);

    public void AddSkill()
    {
        var id = skillInputField.Text.TypedInt() ?? 0;
        if (mActiveSkillList.Find(skill => skill.id == id) is { } typed) Give(typed);
    }

    public void OnClose()
    {
        skillsparent.RemoveAll();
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

    private void Give(MActiveSkill skill)
    {
        unitDebugPanel?.AddSkills(skill);
        OnClose();
    }
}
