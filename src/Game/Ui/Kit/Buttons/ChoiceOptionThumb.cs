using Engine.Drawing;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>The small picture before the words of an answer. Without a picture it takes no room.</summary>
sealed class ChoiceOptionThumb : Node
{
    const float Side = 16;

    public ChoiceOptionThumb(Picture? picture) : base("thumb")
    {
        Active = picture != null;
        if (picture == null) return;
        var scale = Side / Math.Max(picture.Size.Width, picture.Size.Height);
        AddChild(new PictureNode(picture, scale)).At(0, 0);
    }

    /// <summary>How much further right the words begin.</summary>
    public float Room => Active ? Side + Gap.Small : 0;

    public void Place(float left, float rowHeight) => Arrange(new Box(left, (rowHeight - Side) / 2, Side, Side));
}
