namespace Yorunami.Client;

/// <summary>A screen that shows one unit.</summary>
public interface IUnitView
{
    void SetData(UserUnitData unit);
}
