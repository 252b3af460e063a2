namespace Yorunami.Engine;

/// <summary>Lets templates use the constants of a class by their names. <c>InkMinor</c> is written as "ink-minor".</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class TemplateConstantsAttribute(Type holder) : Attribute
{
    public Type Holder => holder;
}
