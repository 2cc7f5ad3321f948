Console.WriteLine("Drovenar");
