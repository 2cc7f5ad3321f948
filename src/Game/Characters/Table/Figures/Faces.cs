using Engine.Drawing;

namespace Orvane.CharacterSystem;

/// <summary>Where the faces of the people at the table lie in their pictures.</summary>
public static class Faces
{
    extension(Cutout)
    {
        /// <summary>A hero's head fills the frame.</summary>
        public static Cutout OfHead(Picture head) => new(head, -6, -6, 315);

        public static Cutout Of(CharacterRoleplaying hero) => Cutout.OfHead(HeroPictures.Shipped.Head(hero));

        /// <summary>The game master's head is drawn a little lower and further right.</summary>
        public static Cutout Of(DungeonMasterData master) => new(MasterPictures.DMHead(master), 5, 10, 320);
    }
}
