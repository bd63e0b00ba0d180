/**
 * The story that the islanders tell when a quest begins. Each line contains the speaker, the text and the listener.
 * A name with `_right` stands on the right of the screen.
 */
export type Line = readonly [speaker: Speaker, text: string, listener?: Speaker];

/**
 * The side of the screen is part of the name, so a person keeps the same name when the talk
 * changes direction: in wood_1 'worker' speaks to 'dwarf_right', and then 'dwarf_right' answers
 * 'worker'. The type accepts two names of the same side in one line, so whoever writes a line has
 * to pair a plain name with a `_right` one. The warlock and the troll exist only with `_right`, so
 * their partner takes a plain name, as 'elf' does in troll_1. The names go unchanged into `person`
 * and `person2` of the quest data.
 */
export type Speaker =
  | 'dwarf'
  | 'dwarf_right'
  | 'worker'
  | 'worker_right'
  | 'king'
  | 'king_right'
  | 'bear'
  | 'bear_right'
  | 'elf'
  | 'elf_right'
  | 'warlock_right'
  | 'troll_right';

/**
 * The keys are quest ids and must match those of questGoals: questData walks the goals and looks
 * up each story here, so an unmatched id gives no dialogue and no type error. A quest without an
 * entry simply gets no `dialogue` field, whereas an empty list would give an empty one. The
 * position of a line makes its message key, counted from 1: the third line of wood_1 is
 * `Quest.wood_1.step3`. Inserting or moving a line therefore shifts the keys of those after it,
 * and translations stored under the old keys would show the wrong words. Without a listener, as in
 * wheat_3, `person2` is left out.
 */
export const questStories: Record<string, readonly Line[]> = {
  wheat_3: [['dwarf', 'I slept a hundred years without breakfast. Pineapples first, heroics later!']],
  dishes_0: [['dwarf', 'A cold dessert wakes up any soldier. The tavern knows the recipe.']],
  woodsource_1_1: [
    ['worker', 'The name is Ginger Beard. I build, I chop, I never comb.', 'dwarf_right'],
    ['dwarf_right', 'And I ride hogs. We lost the hogs, though.', 'worker'],
    ['worker', 'See those stumps with the grumpy faces? They were trees once. Then they got ideas.', 'dwarf_right'],
    ['worker', 'Two of them in my way, one saw in my hand. You do the counting.', 'dwarf_right'],
  ],
  candies_4: [
    ['dwarf', 'A bush that grows candies! My dentist is going to buy a castle.', 'worker_right'],
    ['worker_right', 'Pick five. One for the tavern and four because nobody looks.', 'dwarf'],
  ],
  dragonisland_1: [
    ['king', 'I remember an island in the north. Warm, quiet, nobody ever came back from it.', 'worker_right'],
    ['worker_right', 'A holiday place, then.', 'king'],
    ['king', 'A dragon place. He buries his treasure and puts bombs beside it. Family tradition.', 'worker_right'],
    ['worker_right', "I'll bring the shovel. You bring the courage.", 'king'],
  ],
  woodgenerator_1: [
    ['worker', 'Look at the size of that ent! It has birds nesting in its eyebrows.', 'dwarf_right'],
    ['dwarf_right', "It's waving at us.", 'worker'],
    ['worker', 'With a branch as thick as my house. Friendly fellow.', 'dwarf_right'],
    ['worker', 'Cut it back and it grows again, bigger each time. The gift that keeps on swinging!', 'dwarf_right'],
  ],
  woodgenerator_2: [
    ['worker', 'The old ent has grown. I think it has been exercising.', 'dwarf_right'],
    ['dwarf_right', 'Did it just say my name?', 'worker'],
    ['worker', "Only the wind. The wind doesn't like you either.", 'dwarf_right'],
    ['worker', 'A few more haircuts and we have wood for a whole town.', 'dwarf_right'],
  ],
  fruitshop_0: [
    ['dwarf', 'A market! With a roof, a counter and everything!', 'worker_right'],
    ['worker_right', 'The seller gives away samples. He calls it business.', 'dwarf'],
    ['dwarf', 'I call it lunch. One now, and another with each delivery!', 'worker_right'],
  ],
  resourceshop_0: [
    ['worker', 'Boards, bricks and bolts in one shop. I may cry a little.', 'dwarf_right'],
    ['dwarf_right', "You're hugging a plank.", 'worker'],
    ['worker', 'It hugged me first. Fetch the free piece, and another with each delivery.', 'dwarf_right'],
  ],
  discountshop_0: [
    ['dwarf', 'Everything here is marked down. Even the seller looks cheaper.', 'worker_right'],
    ['worker_right', 'Nobody knows where his goods come from.', 'dwarf'],
    ['dwarf', 'Then nobody can ask for them back. One free piece with each delivery, please!', 'worker_right'],
  ],

  wood_1: [
    ['worker', 'One log is firewood. Three logs are a plan.', 'dwarf_right'],
    ['dwarf_right', 'And four?', 'worker'],
    ['worker', "Three logs and a seat. Let's get going!", 'dwarf_right'],
  ],
  wood_3: [
    ['worker', 'That hut leans a little. I call it character.', 'dwarf_right'],
    ['dwarf_right', 'I call it Tuesday. Everything you build leans on Tuesdays.', 'worker'],
  ],
  wood_4: [['worker', 'Time for walls that stand on their own. The old ones needed company.', 'dwarf_right']],
  wood_5: [
    ['dwarf', 'My new neighbors want windows. Spoiled folk.', 'worker_right'],
    ['worker_right', 'First the wall, then the hole in it. I tried it the other way round.', 'dwarf'],
  ],
  wood_6: [['worker', 'A house with two floors! You can now fall asleep and fall downstairs.', 'dwarf_right']],
  wood_7: [
    ['worker', 'This will be the finest wooden house on the shore.', 'dwarf_right'],
    ['dwarf_right', "It's the only one.", 'worker'],
    ['worker', "Then nobody can say that I'm lying.", 'dwarf_right'],
  ],
  wood_9: [
    ['worker', 'You know what five fine houses make? A castle!', 'dwarf_right'],
    ['dwarf_right', 'Who pays the rent?', 'worker'],
    ['worker', "The castle pays us. Every day. That's why I like castles.", 'dwarf_right'],
  ],

  king_1: [
    ['dwarf', 'Something royal lies in the grass. It smells of soap.', 'worker_right'],
    ['worker_right', 'Put three of them together. Kings come in pieces these days.', 'dwarf'],
  ],
  king_2: [['dwarf', "It glitters! Either we're close to a king or I need new glasses.", 'worker_right']],
  king_3: [
    ['dwarf', 'One more time and the throne has an owner again.', 'worker_right'],
    ['worker_right', 'Quick, comb your beard.', 'dwarf'],
    ['dwarf', 'Quick, comb yours!', 'worker_right'],
  ],

  bear_1: [
    ['king', 'My old general was a bear. A real one. We never dared to mention it.', 'dwarf_right'],
    ['dwarf_right', 'I found some paw prints. They growled.', 'king'],
  ],
  bear_2: [['king', 'He loved honey, brass music and charging at things. Mostly charging.', 'dwarf_right']],
  bear_3: [
    ['dwarf', "It snores at night, and it's only a third of a bear.", 'king_right'],
    ['king_right', 'Wait until you hear the whole one.', 'dwarf'],
  ],
  bear_4: [['king', 'I ordered a bigger breakfast table. And then a bigger breakfast.', 'worker_right']],
  bear_5: [
    ['worker', 'Majesty, does he bite?', 'king_right'],
    ['king_right', 'Only his enemies, his friends and his dinner.', 'worker'],
  ],
  bear_6: [
    ['king', 'The last piece! Stand back and look delicious to nobody.', 'dwarf_right'],
    ['dwarf_right', "I've been practicing that all my life.", 'king'],
  ],

  stone_1: [
    ['worker', 'Stone! Like wood, only it hates you.', 'dwarf_right'],
    ['dwarf_right', 'And your foot hates it back.', 'worker'],
  ],
  stone_2: [['worker', 'I told the stones a joke. Nothing. Tough crowd.', 'dwarf_right']],
  stone_3: [
    ['king', 'I would like something solid. My last palace blew away.', 'worker_right'],
    ['worker_right', 'Majesty, that was a tent.', 'king'],
  ],
  stone_4: [['worker', 'Walls this thick keep out wolves, wind and most relatives.', 'king_right']],
  stone_5: [['king', 'Build it high. I want to wave at people without knowing them.', 'worker_right']],
  stone_6: [
    ['bear', 'Cave?', 'worker_right'],
    ['worker_right', 'House.', 'bear'],
    ['bear', 'Square cave. I like it.', 'worker_right'],
  ],
  stone_7: [['worker', 'The plans say "tower". The ground says "please don\'t". We\'ll see.', 'king_right']],
  stone_8: [
    ['king', 'Could it have a balcony for speeches?', 'worker_right'],
    ['worker_right', 'With a trapdoor for long ones. As you wish.', 'king'],
  ],
  stone_10: [
    ['king', 'A castle of stone. At last my echo has a home.', 'worker_right'],
    ['worker_right', 'At last, at last, at last.', 'king'],
  ],

  wagon_1: [
    ['worker', 'A wheel! Somebody invented it and then left it in the rain.', 'bear_right'],
    ['bear_right', 'Round. Good.', 'worker'],
  ],
  wagon_2: [['dwarf', 'Two wheels make a bicycle. Nobody here has the knees for it.', 'worker_right']],
  wagon_3: [
    ['worker', 'We need a cart. My back has handed in its notice.', 'dwarf_right'],
    ['dwarf_right', 'My back never even applied.', 'worker'],
  ],
  wagon_4: [['bear', 'Bear pulls cart. Then cart pulls bear. Fair.', 'worker_right']],
  wagon_5: [['king', 'I should like a coach with cushions. And a cushion with a crown on it.', 'worker_right']],
  wagon_6: [
    ['worker', 'It has springs now. You bounce before you arrive.', 'king_right'],
    ['king_right', 'My crown arrived earlier than I did.', 'worker'],
  ],
  wagon_7: [['dwarf', 'A house on wheels! If the neighbors are loud, the neighbors stay.', 'bear_right']],
  wagon_8: [['worker', 'One more coach and the road will need a road of its own.', 'king_right']],
  wagon_10: [
    ['king', 'A station! Where do the coaches go?', 'worker_right'],
    ['worker_right', 'Round the island and back here. But on time!', 'king'],
  ],

  elf_1: [
    ['bear', 'Found leaf. Leaf sings.', 'king_right'],
    ['king_right', 'That can only be Emeralda. She once argued with a forest, and the forest apologised.', 'bear'],
  ],
  elf_2: [['king', 'Careful with her things. She knows when you touched them. She always knows.', 'dwarf_right']],
  elf_3: [
    ['dwarf', 'It smells of moss and good manners.', 'king_right'],
    ['king_right', 'Then wash your hands. Twice.', 'dwarf'],
  ],
  elf_4: [['bear', 'Bear sat on it. Is still fine. Bear is sorry.', 'king_right']],
  elf_5: [['king', 'She can hit an apple at three hundred paces. The apple never saw it coming.', 'dwarf_right']],
  elf_6: [
    ['dwarf', 'Do elves eat?', 'king_right'],
    ['king_right', 'Dew, berries and anybody who cuts down her trees.', 'dwarf'],
    ['dwarf', "I'd better hide the worker.", 'king_right'],
  ],
  elf_7: [['king', 'The last piece. Everybody look as if you had planted something.', 'bear_right']],

  warlock_1: [
    ['elf', 'I feel magic. Purple magic, the kind that stains.', 'king_right'],
    ['king_right', 'The Enchantress! She turned my cook into a better cook.', 'elf'],
  ],
  warlock_2: [['elf', 'Do not read the labels aloud. The last reader is now a teapot.', 'dwarf_right']],
  warlock_3: [
    ['dwarf', 'This one bubbles at me.', 'elf_right'],
    ['elf_right', 'Bubble back. It is only polite.', 'dwarf'],
  ],
  warlock_4: [['bear', 'Drank it. Bear now smells colors.', 'elf_right']],
  warlock_5: [['elf', 'Her cat left her for a quieter life with a thunderstorm.', 'king_right']],
  warlock_6: [
    ['king', 'Can she do something about my knee?', 'elf_right'],
    ['elf_right', 'She can give you a third one.', 'king'],
  ],
  warlock_7: [['dwarf', "The air crackles. Or I'm sitting on the cookies again.", 'elf_right']],
  warlock_8: [
    ['elf', 'Ready? When the smoke clears, compliment the hat.', 'dwarf_right'],
    ['dwarf_right', "And if I don't like the hat?", 'elf'],
    ['elf', 'Then compliment it faster.', 'dwarf_right'],
  ],

  magicplant_1: [['elf', 'A seed that hums. Plant it where it can hear itself.', 'bear_right']],
  magicplant_2: [['elf', 'It likes moonlight, rain and being told that it is pretty.', 'dwarf_right']],
  magicplant_3: [
    ['dwarf', "I told it that it's pretty. It blushed.", 'elf_right'],
    ['elf_right', 'That is the fertilizer. But go on.', 'dwarf'],
  ],
  magicplant_4: [['bear', 'Flower looked at bear. Bear looked away first.', 'elf_right']],
  magicplant_5: [['elf', 'Now it glows. We save on candles.', 'king_right']],
  magicplant_6: [
    ['king', 'Does it bite?', 'elf_right'],
    ['elf_right', 'It nibbles. There is a difference, as your gardener will confirm.', 'king'],
  ],
  magicplant_7: [['elf', 'Roots as deep as a good story. Give it one more chapter.', 'dwarf_right']],
  magicplant_8: [
    ['elf', 'In full bloom it drips liquid rainbow into bottles.', 'worker_right'],
    ['worker_right', "My plants drip too. That's the roof, though.", 'elf'],
  ],

  troll_1: [
    ['warlock_right', 'My bodyguard Fangtooth is somewhere around here. In crumbs.', 'elf'],
    ['elf', 'Who could crumble a troll?', 'warlock_right'],
    ['warlock_right', 'A sunrise. He never was a morning person.', 'elf'],
  ],
  troll_2: [['warlock_right', 'He guarded a bridge once. Then he ate the bridge.', 'bear']],
  troll_3: [
    ['dwarf', 'This lump asked me for a toll.', 'warlock_right'],
    ['warlock_right', 'Pay him. He remembers small debts and small dwarfs.', 'dwarf'],
  ],
  troll_4: [['warlock_right', 'Handle him gently. He is ticklish, and then the hill moves.', 'elf']],
  troll_5: [['bear', 'Big. Ugly. Smells. Bear has found best friend.', 'warlock_right']],
  troll_6: [
    ['king', 'Will he need a chair?', 'warlock_right'],
    ['warlock_right', 'He will need a hill. He brings his own gravy.', 'king'],
  ],
  troll_7: [['warlock_right', 'His mother called him her little pebble. She was a mountain.', 'dwarf']],
  troll_8: [['elf', 'The birds have stopped singing. They are taking bets.', 'warlock_right']],
  troll_9: [
    ['warlock_right', 'Once more and he stands. Draw the curtains, somebody!', 'dwarf'],
    ['dwarf', "We're outdoors.", 'warlock_right'],
    ['warlock_right', 'Then draw a cloud.', 'dwarf'],
  ],

  bamboo_1: [
    ['elf', 'Bamboo! It grows while you look at it.', 'worker_right'],
    ['worker_right', 'So does my beard. Nobody builds with that.', 'elf'],
  ],
  bamboo_2: [['worker', 'Light as a feather, strong as my aunt. I like this stuff.', 'elf_right']],
  bamboo_3: [['elf', 'Leave room for the wind. It was here first.', 'worker_right']],
  bamboo_4: [
    ['bear', 'Cousin eats this.', 'worker_right'],
    ['worker_right', 'Your cousin is black and white and banned from my building site.', 'bear'],
  ],
  bamboo_5: [['worker', 'A house that sways in the storm. The soup sways with it.', 'elf_right']],
  bamboo_6: [['elf', 'Could the roof curl up at the corners? It looks like a smile.', 'worker_right']],
  bamboo_7: [
    ['king', 'I hear flutes.', 'elf_right'],
    ['elf_right', 'That is your new wall. It plays in D minor when it rains.', 'king'],
  ],
  bamboo_8: [['worker', 'Three floors without a single nail. The nails are offended.', 'elf_right']],
  bamboo_10: [
    ['elf', 'A palace between the leaves. Take off your shoes, everybody.', 'bear_right'],
    ['bear_right', 'Bear has no shoes.', 'elf'],
    ['elf', 'Then take off your feet.', 'bear_right'],
  ],

  sapphire_1: [
    ['troll_right', 'Blue stones. Crunchy.', 'king'],
    ['king', 'Those are sapphires! Spit them out!', 'troll_right'],
  ],
  sapphire_2: [['king', 'One shines, two sparkle, three make my treasurer faint.', 'troll_right']],
  sapphire_3: [['worker', 'Cutting gems is like cutting wood, except that everybody screams "careful".', 'king_right']],
  sapphire_4: [
    ['warlock_right', 'Put one in each window and the sun will bow.', 'worker'],
    ['worker', 'Mine only ever sneezed.', 'warlock_right'],
  ],
  sapphire_5: [['king', 'It is so bright that the moths wear sunglasses.', 'elf_right']],
  sapphire_6: [['troll_right', 'Troll keep one for mother. She like snacks.', 'king']],
  sapphire_7: [['worker', "A house of gems. You can't hang pictures, but you are one.", 'king_right']],
  sapphire_8: [
    ['king', 'How do we clean it?', 'worker_right'],
    ['worker_right', 'With a very soft troll.', 'king'],
  ],
  sapphire_9: [
    ['warlock_right', 'I can see tomorrow in this wall. It is raining, and you forgot the washing.', 'dwarf'],
  ],
  sapphire_11: [
    ['king', 'The sapphire castle! Ships will see it from the edge of the map.', 'troll_right'],
    ['troll_right', 'Map has edge?', 'king'],
    ['king', 'Do not go near it. You would eat it.', 'troll_right'],
  ],

  knight_1: [
    ['troll_right', 'Troll step on something. It say "en garde".', 'king'],
    ['king', 'Sir Mergelot! The bravest knight who ever got lost on the way to a tournament.', 'troll_right'],
  ],
  knight_2: [['king', 'He fought forty duels and won every one that he turned up for.', 'elf_right']],
  knight_3: [['dwarf', 'It needs polish. And somebody who explains the catapult bill.', 'king_right']],
  knight_4: [
    ['elf', 'He wrote me poems once.', 'king_right'],
    ['king_right', 'Good ones?', 'elf'],
    ['elf', 'He is good at fighting.', 'king_right'],
  ],
  knight_5: [['bear', 'Tin man. Bear opens tin.', 'king_right']],
  knight_6: [['worker', 'I oiled the hinges. It burped.', 'king_right']],
  knight_7: [
    ['warlock_right', 'I offered him an enchanted sword. He asked for a longer ladder.', 'dwarf'],
    ['dwarf', 'Now I like him.', 'warlock_right'],
  ],
  knight_8: [['king', 'His horse still writes to me. It is doing well.', 'worker_right']],
  knight_9: [['troll_right', 'Almost whole. Troll promise not to use him as bell.', 'king']],
  knight_10: [
    ['king', 'The last piece of the last hero. Drums, please!', 'dwarf_right'],
    ['dwarf_right', 'The bear ate the drums.', 'king'],
    ['king', 'Then hum something brave!', 'dwarf_right'],
  ],
};
