/*
 * Ties scene objects to one component: once Init has handed them over, enabling or disabling the
 * component shows or hides them, and OnDestory destroys them with it.
 */
namespace Yorunami.Client;

[Unused("Steps need nothing in common")]
public static class TutorialHelper
{
    /// <summary>Shows and hides other objects together with its own.</summary>
    public sealed class BindObj : Component
    {
        private Action? desBack;
        private SceneObject[]? bindObj;

        /// <summary>
        /// Filtered anew on each pass, so objects destroyed in the meantime are skipped. Before
        /// Init it is empty.
        /// </summary>
        private IEnumerable<SceneObject> Bound => bindObj?.Where(bound => bound != null) ?? [];

        public void Init(Action? desBack, params SceneObject[] bindObj)
        {
            this.desBack = desBack;
            this.bindObj = bindObj;
        }

        public void OnDestory()
        {
            foreach (var bound in Bound) bound.Destroy();
            // Without a preceding Init, the component stays.
            if (bindObj is not null) Destroy();
            desBack?.Invoke();
        }

        protected override void OnEnabled() => ShowBound(true);

        protected override void OnDisabled() => ShowBound(false);

        private void ShowBound(bool isShown)
        {
            foreach (var bound in Bound) bound.SetActive(isShown);
        }
    }
}
