/*
 * Starts the weaponsmith's tutorial and sets its flag in the same call, without reading the flag,
 * so asking it beforehand is the caller's part.
 */
namespace Orvane.Weaponsmith;

/// <summary>What the game master explains about the weaponsmith.</summary>
public static class CraftingStories
{
    public const string CraftingTutorialFlag = "craftingTutorial";

    extension(StoryManager story)
    {
        public void OnFirstCraftingOpen()
        {
            story.StartScriptSkein("TUTORIAL_CRAFTING", keepNPC: true);
            StoryPrefs.SetBool(CraftingTutorialFlag, true);
        }
    }
}
